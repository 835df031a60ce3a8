import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { SliderTrackProps } from './slider';

const THUMB = 22;

/** The browser's own range input takes mouse, finger and keys. It lies unseen over the drawing. */
export function SliderTrack({ label, colors, onMove, onRelease, ...range }: SliderTrackProps) {
  const input = useRef<HTMLInputElement>(null);
  const moved = useRef<number>(undefined);
  const [focused, setFocused] = useState(false);

  const release = useEffectEvent(() => {
    if (moved.current !== undefined) onRelease(moved.current);
    moved.current = undefined;
  });
  useEffect(() => {
    // React's `onChange` is every move. The browser's own "change" is the end of one, unless it ends where it began.
    const listening = new AbortController();
    for (const end of ['change', 'pointerup', 'blur'])
      input.current?.addEventListener(end, () => release(), { signal: listening.signal });
    return () => listening.abort();
  }, []);

  const share = `${((range.value - range.min) / (range.max - range.min)) * 100}%` as const;
  return (
    <View style={[styles.slider, range.disabled && styles.disabled]}>
      <View style={[styles.track, { backgroundColor: colors.rest }]}>
        <View style={[styles.filled, { width: share, backgroundColor: colors.filled }]} />
        <View style={[styles.thumb, { left: share, borderColor: colors.thumb }, focused && styles.focused]} />
      </View>
      <input
        {...range}
        ref={input}
        type="range"
        aria-label={label}
        onChange={({ target }) => {
          if (target.valueAsNumber === range.value) return;
          moved.current = target.valueAsNumber;
          onMove(target.valueAsNumber);
        }}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={{
          position: 'absolute',
          width: '100%',
          height: '100%',
          left: 0,
          margin: 0,
          opacity: 0,
          cursor: 'pointer',
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  slider: { height: 40, justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  track: { height: 6, marginHorizontal: THUMB / 2, borderRadius: 3, justifyContent: 'center' },
  filled: { height: 6, borderRadius: 3 },
  thumb: {
    position: 'absolute',
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
    borderWidth: 6,
    backgroundColor: '#ffffff',
    boxShadow: '0 1px 4px rgba(8, 31, 69, 0.3)',
  },
  focused: { boxShadow: '0 0 0 5px rgba(49, 166, 222, 0.25)' },
});

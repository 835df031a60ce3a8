import Slider from '@react-native-community/slider';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';

export type SliderTrackProps = {
  label: string;
  value: number;
  min: number;
  max: number;
  step: number;
  disabled: boolean;
  colors: { filled: string; rest: string; thumb: string };
  onMove: (value: number) => void;
  onRelease: (value: number) => void;
};

export function SliderTrack({ label, min, max, colors, onMove, onRelease, ...rest }: SliderTrackProps) {
  const touched = useRef(false);
  return (
    <Slider
      // An iPhone rounds a new value to the range before (RNCSliderComponentView.mm sets `value` first).
      key={`${min} ${max} ${rest.step}`}
      {...rest}
      accessibilityLabel={label}
      minimumValue={min}
      maximumValue={max}
      minimumTrackTintColor={colors.filled}
      maximumTrackTintColor={colors.rest}
      thumbTintColor={colors.thumb}
      tapToSeek
      onSlidingStart={() => {
        touched.current = true;
      }}
      onValueChange={(value) => {
        onMove(value);
        // A screen reader and a keyboard move the thumb without ever letting it go.
        if (!touched.current) onRelease(value);
      }}
      onSlidingComplete={(value) => {
        touched.current = false;
        onRelease(value);
      }}
      style={styles.slider}
    />
  );
}

const styles = StyleSheet.create({ slider: { height: 40 } });

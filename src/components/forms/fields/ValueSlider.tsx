import { useState } from 'react';

import { useEntry } from '@/entries/useEntry';
import { useRest } from '@/entries/useRest';
import { SliderTrack } from '@/platform/slider';
import { useTheme } from '@/theme';

type Props = {
  /** What a screen reader speaks. */
  label: string;
  /** Beyond an end, the thumb rests at that end. */
  value: number;
  min: number;
  max: number;
  /** Counted from `min`. */
  step?: number;
  /** Told each step while the thumb moves. */
  onChange?: (value: number) => void;
  /** Told once, when the thumb is let go. Unless `value` follows, the thumb goes back. */
  onRelease?: (value: number) => void;
  /** Of the thumb and the filled part of the track. */
  color?: string;
  disabled?: boolean;
};

export function ValueSlider({
  label,
  value,
  min,
  max,
  step = 1,
  onChange,
  onRelease,
  color,
  disabled,
}: Props) {
  const { Colors } = useTheme();
  const [moving, setMoving] = useState<{ from: number; to: number }>();
  const within = (position: number) => Math.max(min, Math.min(max, position || 0));
  // Phones count in binary fractions: a step of 0.1 would arrive as 8.300000190734863.
  const onStep = (position: number) =>
    within(Number((min + Math.round((position - min) / step) * step).toFixed(6)));
  const hasRange = max > min;
  const resting = useRest();
  const enter = useEntry<number>({
    value: moving?.from ?? value,
    change: onRelease ?? onChange,
  });

  return (
    <SliderTrack
      label={label}
      value={moving?.to ?? within(value)}
      min={min}
      max={hasRange ? max : min + step}
      step={step}
      disabled={disabled || Boolean(resting) || !hasRange}
      colors={{
        filled: color ?? Colors.secondary,
        rest: Colors.primLightDarker,
        thumb: color ?? Colors.primary,
      }}
      onMove={(position) => {
        setMoving((now) => ({ from: now?.from ?? value, to: position }));
        onChange?.(onStep(position));
      }}
      onRelease={(position) => {
        setMoving(undefined);
        enter(onStep(position));
      }}
    />
  );
}

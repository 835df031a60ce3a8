import Slider from '@react-native-community/slider';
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
  return (
    <Slider
      {...rest}
      accessibilityLabel={label}
      minimumValue={min}
      maximumValue={max}
      minimumTrackTintColor={colors.filled}
      maximumTrackTintColor={colors.rest}
      thumbTintColor={colors.thumb}
      tapToSeek
      onValueChange={onMove}
      onSlidingComplete={onRelease}
      style={styles.slider}
    />
  );
}

const styles = StyleSheet.create({ slider: { height: 40 } });

import { memo, useId } from 'react';
import { useWindowDimensions } from 'react-native';
import Svg, { Defs, G, LinearGradient, Path, Stop } from 'react-native-svg';

import { palette } from '@/theme/palette';

/** The lower edge, a long wave across the 430 units of the design. */
const wave = (height: number) =>
  `C95 ${height - 42} 150 ${height + 26} 240 ${height} S370 ${height - 34} 430 ${height - 8}`;

/** The ground of a report's header. */
export const Bg = memo(function Bg() {
  const id = useId();
  const { width } = useWindowDimensions();
  return (
    <Svg width={width + 3} height={333} viewBox="0 0 430 330" preserveAspectRatio="none" aria-hidden>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={palette.primary} />
          <Stop offset="0.7" stopColor="#1416A3" />
          <Stop offset="1" stopColor="#1416A3" />
        </LinearGradient>
      </Defs>
      {Array.from({ length: 9 }, (_, line) => (
        <Path
          key={line}
          d={`M0 ${305 + line} ${wave(305 + line)}`}
          fill="none"
          stroke={palette.black}
          strokeOpacity={(9 - line) / 9 / 3.5}
        />
      ))}
      <G translateY={-10}>
        <Path d={`M0 10 V315 ${wave(315)} V10 Z`} fill={`url(#${id})`} />
        <Path d="M0 10 H430 V12 H0 Z" fill={palette.primary} />
      </G>
    </Svg>
  );
});

import { memo, useId } from 'react';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';

import { palette } from '@/theme/palette';

const tints: Readonly<Record<string, string>> = {
  Excellent: '#39BF7C',
  Good: '#39BF7C',
  Average: '#BFBA39',
  Poor: '#BF3939',
};

/** A corner tinted by a factor's band. */
export const Ta = memo(
  function Ta({ sc, h = 120, w = 210 }: { sc?: string | number; h?: number; w?: number }) {
    const id = useId();
    const tint = tints[sc ?? ''];
    const [top, middle, bottom] = tint ? [tint, tint, tint] : [palette.primary, '#1416A3', '#1416A3'];
    return (
      <Svg width={w} height={h} aria-hidden>
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={top} />
            <Stop offset="0.7" stopColor={middle} />
            <Stop offset="1" stopColor={bottom} />
          </LinearGradient>
        </Defs>
        {/* A phone ignores the alpha of a stop's colour. */}
        <Path d={`M${(3 * w) / 4} 0 H${w} V${h} H0 Z`} fill={`url(#${id})`} fillOpacity={0.04} />
      </Svg>
    );
  },
  () => true,
);

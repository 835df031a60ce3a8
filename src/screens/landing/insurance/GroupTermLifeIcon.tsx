import Svg, { Circle, G, Path } from 'react-native-svg';

import { palette } from '@/theme/palette';

const figures = [
  { x: 15, y: 19, size: 0.8 },
  { x: 33, y: 19, size: 0.8 },
  { x: 24, y: 21, size: 1.1 },
];

/** Three people in a heart. */
export function GroupTermLifeIcon({ size, color }: { size: number; color: string }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 48 48" aria-hidden>
      <Path
        d="M24 43C12 35 3 27 3 17.5 3 11 8 6 14 6c4 0 8 2 10 5.5C26 8 30 6 34 6c6 0 11 5 11 11.5C45 27 36 35 24 43Z"
        fill={palette.white}
        stroke={color}
        strokeWidth={2.5}
        strokeLinejoin="round"
      />
      {figures.map(({ x, y, size: scale }) => (
        <G
          key={x}
          transform={`translate(${x} ${y}) scale(${scale})`}
          fill={color}
          opacity={Math.min(1, scale - 0.1)}
        >
          <Circle r={3.2} />
          <Path d="M-5.5 10a5.5 5.5 0 0 1 11 0Z" />
        </G>
      ))}
    </Svg>
  );
}

import { useId } from 'react';
import Svg, { Defs, LinearGradient, Path, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Google(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#6CCBF5" />
          <Stop offset={1} stopColor="#1B86C4" />
        </LinearGradient>
      </Defs>
      <Path d="M14 16H86A10 10 0 0 1 96 26V62A10 10 0 0 1 86 72H44L26 90V72H14A10 10 0 0 1 4 62V26A10 10 0 0 1 14 16Z" fill={`url(#${id}g0)`} />
      <Path d="M17.00 36.00L19.12 41.09L24.61 41.53L20.42 45.11L21.70 50.47L17.00 47.60L12.30 50.47L13.58 45.11L9.39 41.53L14.88 41.09Z" fill="#FFE08A" />
      <Path d="M33.50 36.00L35.62 41.09L41.11 41.53L36.92 45.11L38.20 50.47L33.50 47.60L28.80 50.47L30.08 45.11L25.89 41.53L31.38 41.09Z" fill="#FFE08A" />
      <Path d="M50.00 36.00L52.12 41.09L57.61 41.53L53.42 45.11L54.70 50.47L50.00 47.60L45.30 50.47L46.58 45.11L42.39 41.53L47.88 41.09Z" fill="#FFE08A" />
      <Path d="M66.50 36.00L68.62 41.09L74.11 41.53L69.92 45.11L71.20 50.47L66.50 47.60L61.80 50.47L63.08 45.11L58.89 41.53L64.38 41.09Z" fill="#FFE08A" />
      <Path d="M83.00 36.00L85.12 41.09L90.61 41.53L86.42 45.11L87.70 50.47L83.00 47.60L78.30 50.47L79.58 45.11L75.39 41.53L80.88 41.09Z" fill="#FFE08A" />
    </Svg>
  );
}

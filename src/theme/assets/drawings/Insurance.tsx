import { useId } from 'react';
import Svg, { Defs, G, LinearGradient, Path, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Insurance(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#c7ebfb" />
          <Stop offset={1} stopColor="#7ed1f6" />
        </LinearGradient>
        <LinearGradient id={`${id}g1`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#6CCBF5" />
          <Stop offset={1} stopColor="#1B86C4" />
        </LinearGradient>
      </Defs>
      <Path d="M50 5C61 13 74 17 89 18V47C89 71 73 88 50 96C27 88 11 71 11 47V18C26 17 39 13 50 5Z" fill={`url(#${id}g0)`} />
      <G transform="translate(50 49.5) scale(0.85) translate(-50 -50)">
        <Path d="M50 5C61 13 74 17 89 18V47C89 71 73 88 50 96C27 88 11 71 11 47V18C26 17 39 13 50 5Z" fill={`url(#${id}g1)`} />
        <Path d="M50 5C61 13 74 17 89 18V47C89 71 73 88 50 96Z" fill="#fff" opacity={0.17} />
        <Path d="M20 27C28 26 36 23 43 19" fill="none" stroke="#fff" strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" opacity={0.6} />
      </G>
      <G transform="translate(50 50) scale(0.78)">
        <Path d="M-26 2L-8 20L28 -18" fill="none" stroke="#fff" strokeWidth={13} strokeLinecap="round" strokeLinejoin="round" />
      </G>
    </Svg>
  );
}

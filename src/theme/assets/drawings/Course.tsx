import { useId } from 'react';
import Svg, { Defs, Ellipse, LinearGradient, Path, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Course(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#2C6FB0" />
          <Stop offset={1} stopColor="#0E3566" />
        </LinearGradient>
        <LinearGradient id={`${id}g1`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#3F86C9" />
          <Stop offset={1} stopColor="#12407A" />
        </LinearGradient>
        <LinearGradient id={`${id}g2`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#FFE08A" />
          <Stop offset={1} stopColor="#F3A11F" />
        </LinearGradient>
      </Defs>
      <Ellipse cx={50} cy={90} rx={34} ry={5} fill="#0d3a5b" opacity={0.14} />
      <Path d="M26 46V68C26 78 74 78 74 68V46L50 57Z" fill={`url(#${id}g0)`} />
      <Path d="M50 16L95 37L50 58L5 37Z" fill={`url(#${id}g1)`} />
      <Path d="M50 16L95 37L50 44L5 37Z" fill="#fff" opacity={0.14} />
      <Path d="M50 37L82 45V68" fill="none" stroke="#F3A11F" strokeWidth={3.4} strokeLinecap="round" strokeLinejoin="round" />
      <Path d="M78 66H86L88 82H76Z" fill={`url(#${id}g2)`} />
    </Svg>
  );
}

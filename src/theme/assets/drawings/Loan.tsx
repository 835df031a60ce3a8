import { useId } from 'react';
import Svg, { Defs, Ellipse, G, LinearGradient, Path, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Loan(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#FFD98A" />
          <Stop offset={1} stopColor="#D9801F" />
        </LinearGradient>
        <LinearGradient id={`${id}g1`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#FFE3A8" />
          <Stop offset={1} stopColor="#E79A35" />
        </LinearGradient>
      </Defs>
      <Ellipse cx={50} cy={93} rx={34} ry={4.5} fill="#0d3a5b" opacity={0.14} />
      <Path d="M37 30C14 44 8 92 30 92H70C92 92 86 44 63 30Z" fill={`url(#${id}g0)`} />
      <Path d="M36 26L28 12C36 14 38 8 44 9C50 4 54 10 58 8C64 7 66 13 72 12L64 26Z" fill={`url(#${id}g1)`} />
      <Path d="M37 28.5H63" fill="none" stroke="#9A4B12" strokeWidth={6} strokeLinecap="round" strokeLinejoin="round" />
      <G transform="translate(50 62) scale(0.58) translate(-50 -50)">
        <Path d="M33 29H67M33 42.5H67M35 29H45C61 29 61 56 45 56H35L58 75" fill="none" stroke="#8A4A12" strokeWidth={9} strokeLinecap="round" strokeLinejoin="round" />
      </G>
      <Path d="M24 66C24 54 28 46 34 41" fill="none" stroke="#fff" strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" opacity={0.6} />
    </Svg>
  );
}

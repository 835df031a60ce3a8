import { useId } from 'react';
import Svg, { Defs, Ellipse, LinearGradient, Path, Rect, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Emp(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#E3A45F" />
          <Stop offset={1} stopColor="#A8652A" />
        </LinearGradient>
        <LinearGradient id={`${id}g1`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#FFE08A" />
          <Stop offset={1} stopColor="#F3A11F" />
        </LinearGradient>
      </Defs>
      <Ellipse cx={50} cy={92} rx={38} ry={5} fill="#0d3a5b" opacity={0.14} />
      <Path d="M36 30V22A7 7 0 0 1 43 15H57A7 7 0 0 1 64 22V30" fill="none" stroke="#8A4A12" strokeWidth={6} strokeLinecap="round" strokeLinejoin="round" />
      <Rect x={10} y={29} width={80} height={58} rx={11} fill={`url(#${id}g0)`} />
      <Path d="M10 40A11 11 0 0 1 21 29H79A11 11 0 0 1 90 40V50C70 62 30 62 10 50Z" fill="#fff" opacity={0.16} />
      <Rect x={42} y={51} width={16} height={14} rx={4} fill={`url(#${id}g1)`} />
    </Svg>
  );
}

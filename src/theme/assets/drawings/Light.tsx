import { useId } from 'react';
import Svg, { Defs, Ellipse, LinearGradient, Path, RadialGradient, Rect, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Light(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <RadialGradient id={`${id}g0`}>
          <Stop offset={0} stopColor="#FFD564" stopOpacity={0.5} />
          <Stop offset={0.55} stopColor="#FFD564" stopOpacity={0.2} />
          <Stop offset={1} stopColor="#FFD564" stopOpacity={0} />
        </RadialGradient>
        <LinearGradient id={`${id}g1`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#FFE08A" />
          <Stop offset={1} stopColor="#F3A11F" />
        </LinearGradient>
        <LinearGradient id={`${id}g2`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#E8F0F8" />
          <Stop offset={1} stopColor="#A9BED3" />
        </LinearGradient>
      </Defs>
      <Ellipse cx={50} cy={42} rx={48} ry={46} fill={`url(#${id}g0)`} />
      <Path d="M50 10C31 10 19 24 19 41C19 55 28 61 33 71H67C72 61 81 55 81 41C81 24 69 10 50 10Z" fill={`url(#${id}g1)`} />
      <Path d="M41 70L38 46L46 52L50 44L54 52L62 46L59 70" fill="none" stroke="#B4650B" strokeWidth={3} strokeLinecap="round" strokeLinejoin="round" />
      <Path d="M29 36C31 26 38 20 46 19" fill="none" stroke="#fff" strokeWidth={4.5} strokeLinecap="round" strokeLinejoin="round" opacity={0.8} />
      <Rect x={35} y={73} width={30} height={7} rx={3.5} fill={`url(#${id}g2)`} />
      <Rect x={37} y={82} width={26} height={7} rx={3.5} fill={`url(#${id}g2)`} />
      <Rect x={43} y={90} width={14} height={5} rx={2.5} fill="#8CA0B4" />
    </Svg>
  );
}

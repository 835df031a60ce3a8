import { useId } from 'react';
import Svg, { Defs, LinearGradient, Path, Rect, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function MutualFund(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#FFFFFF" />
          <Stop offset={1} stopColor="#DCE9F6" />
        </LinearGradient>
        <LinearGradient id={`${id}g1`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#E3EE7A" />
          <Stop offset={1} stopColor="#A9BB1E" />
        </LinearGradient>
        <LinearGradient id={`${id}g2`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#FFE08A" />
          <Stop offset={1} stopColor="#F3A11F" />
        </LinearGradient>
        <LinearGradient id={`${id}g3`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#6CCBF5" />
          <Stop offset={1} stopColor="#1B86C4" />
        </LinearGradient>
        <LinearGradient id={`${id}g4`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#5B86F0" />
          <Stop offset={1} stopColor="#13379B" />
        </LinearGradient>
      </Defs>
      <Rect x={8} y={10} width={84} height={80} rx={12} fill={`url(#${id}g0)`} />
      <Rect x={20} y={56} width={11} height={24} rx={4} fill={`url(#${id}g1)`} />
      <Rect x={37} y={46} width={11} height={34} rx={4} fill={`url(#${id}g2)`} />
      <Rect x={54} y={35} width={11} height={45} rx={4} fill={`url(#${id}g3)`} />
      <Rect x={71} y={24} width={11} height={56} rx={4} fill={`url(#${id}g4)`} />
      <Path d="M19 44L38 33L54 36L78 17M66 16.5H79V29" fill="none" stroke="#1C9A5E" strokeWidth={4.5} strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  );
}

import { useId } from 'react';
import Svg, { Defs, G, LinearGradient, Path, Rect, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function CreditCard(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 66" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#6CCBF5" />
          <Stop offset={1} stopColor="#1B86C4" />
        </LinearGradient>
        <LinearGradient id={`${id}g1`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#FFE08A" />
          <Stop offset={1} stopColor="#F3A11F" />
        </LinearGradient>
      </Defs>
      <G transform="translate(0 -17)">
        <Rect x={5} y={20} width={90} height={60} rx={9} fill={`url(#${id}g0)`} />
        <Path d="M5 62C35 40 60 78 95 44V71a9 9 0 0 1-9 9H14a9 9 0 0 1-9-9Z" fill="#fff" opacity={0.16} />
        <Rect x={14} y={33} width={16} height={12} rx={3} fill={`url(#${id}g1)`} />
        <Path d="M14 39H20M24 39H30M22 33V37" fill="none" stroke="#C77A10" strokeWidth={1} strokeLinecap="round" strokeLinejoin="round" opacity={0.6} />
        <Rect x={14} y={55} width={34} height={5} rx={2.5} fill="#fff" opacity={0.9} />
        <Rect x={14} y={66} width={20} height={4} rx={2} fill="#fff" opacity={0.6} />
        <Path d="M74 32Q79 39 74 46M80 29Q87 39 80 49" fill="none" stroke="#fff" strokeWidth={3.4} strokeLinecap="round" strokeLinejoin="round" opacity={0.85} />
      </G>
    </Svg>
  );
}

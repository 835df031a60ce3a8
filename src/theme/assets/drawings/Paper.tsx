import { useId } from 'react';
import Svg, { Defs, LinearGradient, Path, Rect, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Paper(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#FFFFFF" />
          <Stop offset={1} stopColor="#DCE9F6" />
        </LinearGradient>
        <LinearGradient id={`${id}g1`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#6CCBF5" />
          <Stop offset={1} stopColor="#1B86C4" />
        </LinearGradient>
      </Defs>
      <Path d="M27 6H62L84 28V85a9 9 0 0 1-9 9H27a9 9 0 0 1-9-9V15a9 9 0 0 1 9-9Z" fill={`url(#${id}g0)`} />
      <Path d="M62 6L84 28H69a7 7 0 0 1-7-7Z" fill="#B9D2EA" />
      <Rect x={28} y={22} width={24} height={8} rx={4} fill={`url(#${id}g1)`} />
      <Rect x={28} y={42} width={45} height={5} rx={2.5} fill="#BDD0E3" />
      <Rect x={28} y={54} width={45} height={5} rx={2.5} fill="#BDD0E3" />
      <Rect x={28} y={66} width={30} height={5} rx={2.5} fill="#BDD0E3" />
    </Svg>
  );
}

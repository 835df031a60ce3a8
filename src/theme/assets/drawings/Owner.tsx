import { useId } from 'react';
import Svg, { Circle, Defs, Ellipse, LinearGradient, Path, Rect, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Owner(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#FFF6E6" />
          <Stop offset={1} stopColor="#F3DDB8" />
        </LinearGradient>
        <LinearGradient id={`${id}g1`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#6CCBF5" />
          <Stop offset={1} stopColor="#1B86C4" />
        </LinearGradient>
        <LinearGradient id={`${id}g2`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#FFB199" />
          <Stop offset={1} stopColor="#E8613C" />
        </LinearGradient>
        <LinearGradient id={`${id}g3`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#FFB199" />
          <Stop offset={1} stopColor="#E8613C" />
        </LinearGradient>
        <LinearGradient id={`${id}g4`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#FFFFFF" />
          <Stop offset={1} stopColor="#DCE9F6" />
        </LinearGradient>
        <LinearGradient id={`${id}g5`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#FFB199" />
          <Stop offset={1} stopColor="#E8613C" />
        </LinearGradient>
        <LinearGradient id={`${id}g6`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#FFFFFF" />
          <Stop offset={1} stopColor="#DCE9F6" />
        </LinearGradient>
        <LinearGradient id={`${id}g7`} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#FFB199" />
          <Stop offset={1} stopColor="#E8613C" />
        </LinearGradient>
        <LinearGradient id={`${id}g8`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#2C6FB0" />
          <Stop offset={1} stopColor="#0E3566" />
        </LinearGradient>
      </Defs>
      <Ellipse cx={50} cy={92} rx={38} ry={5} fill="#0d3a5b" opacity={0.14} />
      <Rect x={14} y={38} width={72} height={52} rx={5} fill={`url(#${id}g0)`} />
      <Rect x={22} y={54} width={26} height={22} rx={3} fill={`url(#${id}g1)`} />
      <Path d="M22 70L40 54H46L22 76Z" fill="#fff" opacity={0.35} />
      <Rect x={56} y={54} width={20} height={36} rx={3} fill={`url(#${id}g2)`} />
      <Circle cx={71} cy={73} r={1.8} fill="#FFE9A0" />
      <Path d="M13 16H27.8V38A7.4 7.4 0 0 1 13 38Z" fill={`url(#${id}g3)`} />
      <Path d="M27.8 16H42.6V38A7.4 7.4 0 0 1 27.8 38Z" fill={`url(#${id}g4)`} />
      <Path d="M42.6 16H57.400000000000006V38A7.4 7.4 0 0 1 42.6 38Z" fill={`url(#${id}g5)`} />
      <Path d="M57.400000000000006 16H72.2V38A7.4 7.4 0 0 1 57.400000000000006 38Z" fill={`url(#${id}g6)`} />
      <Path d="M72.2 16H87V38A7.4 7.4 0 0 1 72.2 38Z" fill={`url(#${id}g7)`} />
      <Rect x={11} y={11} width={78} height={8} rx={4} fill={`url(#${id}g8)`} />
    </Svg>
  );
}

import { useId } from 'react';
import Svg, { Circle, Defs, Ellipse, LinearGradient, Path, Rect, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Business(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#6FE3E8" />
          <Stop offset={1} stopColor="#0B93AE" />
        </LinearGradient>
        <LinearGradient id={`${id}g1`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#E8F0F8" />
          <Stop offset={1} stopColor="#A9BED3" />
        </LinearGradient>
        <LinearGradient id={`${id}g2`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#D5E0EA" />
          <Stop offset={1} stopColor="#93A9BE" />
        </LinearGradient>
      </Defs>
      <Ellipse cx={50} cy={93} rx={42} ry={4.5} fill="#0d3a5b" opacity={0.14} />
      <Circle cx={50} cy={30} r={20} fill={`url(#${id}g0)`} />
      <Path d="M12 90C12 68 28 57 50 57C72 57 88 68 88 90Q88 94 84 94H16Q12 94 12 90Z" fill={`url(#${id}g0)`} />
      <Rect x={22} y={56} width={56} height={34} rx={5} fill={`url(#${id}g1)`} />
      <Circle cx={50} cy={73} r={4} fill="#31a6de" />
      <Rect x={12} y={88} width={76} height={6} rx={3} fill={`url(#${id}g2)`} />
    </Svg>
  );
}

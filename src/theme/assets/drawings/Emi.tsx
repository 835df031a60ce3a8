import { useId } from 'react';
import Svg, { Circle, Defs, G, LinearGradient, Path, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Emi(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 360 310" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={0.4} y2={1}>
          <Stop offset={0} stopColor="#31a6de" />
          <Stop offset={1} stopColor="#1B5FA8" />
        </LinearGradient>
      </Defs>
      <Path d="M0 0H360V268C270 318 90 318 0 268Z" fill={`url(#${id}g0)`} />
      <Circle cx={180} cy={148} r={138} fill="#fff" opacity={0.06} />
      <Circle cx={180} cy={148} r={112} fill="#fff" opacity={0.07} />
      <Circle cx={348} cy={12} r={84} fill="#fff" opacity={0.07} />
      <Circle cx={10} cy={214} r={58} fill="#fff" opacity={0.06} />
      <G transform="translate(46.0 60.0) scale(7.00)">
        <Path d="M0-1C.12-.25.25-.12 1 0C.25.12.12.25 0 1C-.12.25-.25.12-1 0C-.25-.12-.12-.25 0-1Z" fill="#c9d83e" />
      </G>
      <G transform="translate(318.0 196.0) scale(6.00)">
        <Path d="M0-1C.12-.25.25-.12 1 0C.25.12.12.25 0 1C-.12.25-.25.12-1 0C-.25-.12-.12-.25 0-1Z" fill="#fff" opacity={0.8} />
      </G>
    </Svg>
  );
}

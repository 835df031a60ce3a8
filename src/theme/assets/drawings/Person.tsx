import { useId } from 'react';
import Svg, { Circle, Defs, LinearGradient, Path, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Person(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#6CCBF5" />
          <Stop offset={1} stopColor="#1B86C4" />
        </LinearGradient>
      </Defs>
      <Circle cx={50} cy={30} r={20} fill={`url(#${id}g0)`} />
      <Path d="M12 90C12 68 28 57 50 57C72 57 88 68 88 90Q88 94 84 94H16Q12 94 12 90Z" fill={`url(#${id}g0)`} />
    </Svg>
  );
}

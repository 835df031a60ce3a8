import { useId } from 'react';
import Svg, { Defs, Ellipse, RadialGradient, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function GreenBg(props: SvgProps) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 100" {...props}>
      <Defs>
        <RadialGradient id={`${id}g0`}>
          <Stop offset={0} stopColor="#2FB457" stopOpacity={0.55} />
          <Stop offset={0.55} stopColor="#2FB457" stopOpacity={0.22} />
          <Stop offset={1} stopColor="#2FB457" stopOpacity={0} />
        </RadialGradient>
        <RadialGradient id={`${id}g1`}>
          <Stop offset={0} stopColor="#d9e478" stopOpacity={0.75} />
          <Stop offset={0.55} stopColor="#d9e478" stopOpacity={0.3} />
          <Stop offset={1} stopColor="#d9e478" stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Ellipse cx={50} cy={50} rx={50} ry={50} fill={`url(#${id}g0)`} />
      <Ellipse cx={50} cy={50} rx={38} ry={38} fill={`url(#${id}g1)`} />
    </Svg>
  );
}

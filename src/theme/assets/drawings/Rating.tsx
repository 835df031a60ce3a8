import { useId } from 'react';
import Svg, { Circle, Defs, G, LinearGradient, Path, Stop, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Rating({ turn, ...props }: SvgProps & { turn: number }) {
  const id = useId();
  return (
    <Svg viewBox="0 0 100 58" {...props}>
      <Defs>
        <LinearGradient id={`${id}g0`} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor="#2C6FB0" />
          <Stop offset={1} stopColor="#0E3566" />
        </LinearGradient>
      </Defs>
      <G transform="translate(0 -18)">
        <Path d="M11.2 62.5A39 39 0 0 1 16.5 45.9" fill="none" stroke="#F0563F" strokeWidth={13} strokeLinecap="round" strokeLinejoin="round" />
        <Path d="M20.6 40.3A39 39 0 0 1 34.7 30.1" fill="none" stroke="#F79A3A" strokeWidth={13} strokeLinecap="round" strokeLinejoin="round" />
        <Path d="M41.3 28.0A39 39 0 0 1 58.7 28.0" fill="none" stroke="#F6CC3C" strokeWidth={13} strokeLinecap="round" strokeLinejoin="round" />
        <Path d="M65.3 30.1A39 39 0 0 1 79.4 40.4" fill="none" stroke="#B9CC2B" strokeWidth={13} strokeLinecap="round" strokeLinejoin="round" />
        <Path d="M83.5 46.0A39 39 0 0 1 88.8 62.5" fill="none" stroke="#2FB457" strokeWidth={13} strokeLinecap="round" strokeLinejoin="round" />
        <G transform={`rotate(${turn} 50 66)`}>
          <Path d="M46 66L50 33L54 66Z" fill="#0E3566" />
        </G>
        <Circle cx={50} cy={66} r={8} fill={`url(#${id}g0)`} />
        <Circle cx={48} cy={64} r={2.4} fill="#fff" opacity={0.7} />
      </G>
    </Svg>
  );
}

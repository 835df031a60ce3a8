import Svg, { G, Path, Rect, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function Meter(props: SvgProps) {
  return (
    <Svg viewBox="0 0 193 171" {...props}>
      <Path d="M28.48 155.95A90 90 0 1 1 164.32 155.95" fill="none" stroke="#5E5FD5" strokeWidth={1.4} strokeLinecap="round" />
      <G transform="rotate(-131.00 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={6.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-120.08 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-109.17 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-98.25 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-87.33 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={6.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-76.42 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-65.50 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-54.58 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-43.67 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={6.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-32.75 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-21.83 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(-10.92 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(0.00 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={6.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(10.92 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(21.83 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(32.75 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(43.67 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={6.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(54.58 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(65.50 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(76.42 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(87.33 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={6.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(98.25 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(109.17 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(120.08 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={3.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <G transform="rotate(131.00 96.4 96.9)">
        <Rect x={95.9} y={28.900000000000006} width={1} height={6.5} rx={0.5} fill="#5E5FD5" />
      </G>
      <Path d="M37.16 148.40A78.5 78.5 0 0 1 18.09 102.38" fill="none" stroke="#FF6464" strokeWidth={9} strokeLinecap="butt" />
      <Path d="M18.09 91.42A78.5 78.5 0 0 1 37.16 45.40" fill="none" stroke="#FF8A4B" strokeWidth={9} strokeLinecap="butt" />
      <Path d="M44.90 37.66A78.5 78.5 0 0 1 90.92 18.59" fill="none" stroke="#FFC702" strokeWidth={9} strokeLinecap="butt" />
      <Path d="M101.88 18.59A78.5 78.5 0 0 1 147.90 37.66" fill="none" stroke="#199FEF" strokeWidth={9} strokeLinecap="butt" />
      <Path d="M155.64 45.40A78.5 78.5 0 0 1 174.71 91.42" fill="none" stroke="#44DFD6" strokeWidth={9} strokeLinecap="butt" />
      <Path d="M174.71 102.38A78.5 78.5 0 0 1 155.64 148.40" fill="none" stroke="#44DF9D" strokeWidth={9} strokeLinecap="butt" />
    </Svg>
  );
}

import Svg, { Circle } from 'react-native-svg';

type Props = { r: number; w?: number; h?: number; color: string; sc?: string };

/** A filled circle in the middle of its drawing. */
export const SvgCircle = ({ r, w = 2 * r, h = 2 * r, color, sc }: Props) => (
  <Svg width={w} height={h}>
    <Circle cx={w / 2} cy={h / 2} r={r} fill={color} stroke={sc} />
  </Svg>
);

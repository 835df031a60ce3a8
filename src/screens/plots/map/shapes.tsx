import { memo } from 'react';
import { Circle, G, Polygon, Text } from 'react-native-svg';

import { drawnFace } from '@/platform/font';
import { palette } from '@/theme/palette';

import type { Corner } from '../shared/plots';
import { isAvailable, markOf, type Entry } from './geometry';

export const paints = {
  Available: { fill: 'rgba(34,197,94,0.28)', stroke: palette.green600 },
  Booked: { fill: 'rgba(249,115,22,0.28)', stroke: '#ea580c' },
  Sold: { fill: 'rgba(239,68,68,0.28)', stroke: palette.red600 },
  Selected: { fill: 'rgba(37,99,235,0.52)', stroke: palette.blue700 },
};
export type Paint = typeof paints.Available;
export const leadPaint: Paint = { fill: 'rgba(234,102,8,0.45)', stroke: '#cf5d0c' };

const stamps = {
  Booked: { word: 'BOOKED', stroke: '#c2410c', fill: 'rgba(194,65,12,0.22)' },
  Sold: { word: 'SOLD', stroke: palette.red700, fill: 'rgba(185,28,28,0.22)' },
};

const takenAs = ({ Status }: Entry) => (Status === 'Booked' || Status === 'Sold' ? Status : undefined);
const pointsOf = ({ pts }: Entry) => pts.map(({ x, y }) => `${x},${y}`).join(' ');

/** Centred by hand: the platforms do not agree on a text's middle line. */
function Word({ at, size, fill, text }: { at: Corner; size: number; fill: string; text?: string | null }) {
  if (!text) return null;
  return (
    <Text
      x={at.x}
      y={at.y + size * 0.35}
      fontSize={size}
      {...drawnFace('Poppins-Bold')}
      fill={fill}
      textAnchor="middle"
    >
      {text}
    </Text>
  );
}

/** Sizes are divided by `ratio`, so that at rest they are points on the screen whatever the picture. */
type Props = { entry: Entry; ratio: number };

/** A plot on offer, in the colour of its status. */
export const OfferedPlot = memo(function OfferedPlot({
  entry,
  ratio,
  selected,
}: Props & { selected: boolean }) {
  const taken = takenAs(entry);
  const mark = markOf(entry.pts);
  const { x: cx, y: cy, r } = mark;
  const stamp = taken && r > 0 ? stamps[taken] : undefined;
  const ink = selected ? palette.white : isAvailable(entry) ? '#14532d' : '#7f1d1d';
  return (
    <>
      <Polygon
        points={pointsOf(entry)}
        {...paints[selected ? 'Selected' : (taken ?? 'Available')]}
        strokeWidth={(selected ? 3.6 : 2) / ratio}
      />
      <Word at={mark} size={5.5 / ratio} fill={ink} text={entry.PlotNo} />
      {stamp && (
        <>
          <G transform={`rotate(-30 ${cx} ${cy})`} stroke={stamp.stroke}>
            <Circle
              {...{ cx, cy, r }}
              fill={stamp.fill}
              strokeWidth={Math.max(2.5 / ratio, 0.1 * r)}
              strokeDasharray={[0.22 * r, 0.1 * r]}
            />
            <Circle {...{ cx, cy }} r={0.78 * r} fill="none" strokeWidth={Math.max(1.5 / ratio, 0.05 * r)} />
          </G>
          <Word at={mark} size={Math.round(0.36 * r)} fill={palette.white} text={stamp.word} />
        </>
      )}
    </>
  );
});

/** A plot of a lead. */
export function OwnPlot({ entry, ratio }: Props) {
  const taken = takenAs(entry);
  const mark = markOf(entry.pts);
  const { x: cx, y: cy, r } = mark;
  const stamp = taken && r > 0 ? stamps[taken] : undefined;
  return (
    <>
      <Polygon points={pointsOf(entry)} {...leadPaint} strokeWidth={2.5 / ratio} />
      {stamp && (
        <>
          <G stroke={stamp.stroke}>
            <Circle {...{ cx, cy, r }} fill={stamp.fill} strokeWidth={Math.max(4 / ratio, 0.14 * r)} />
            <Circle {...{ cx, cy }} r={0.72 * r} fill="none" strokeWidth={Math.max(2.5 / ratio, 0.08 * r)} />
          </G>
          <Circle {...{ cx, cy }} r={0.46 * r} fill={stamp.stroke} />
          {/* Below the number: on one spot neither could be read. */}
          <Word
            at={{ x: cx, y: cy + 0.62 * r }}
            size={Math.round(0.38 * r)}
            fill={palette.white}
            text={stamp.word}
          />
        </>
      )}
      <Word at={mark} size={5.5 / ratio} fill={palette.white} text={entry.PlotNo} />
    </>
  );
}

import { amountOf, writeNumber } from '@/utils/amounts';

const GAIN = '#0d8a4f';
export const LOSS = '#b21f2d';
/** Stands for a text that the server left out. */
export const NONE = '—';

export const changeOf = (points: unknown) => ({
  text: writeNumber(points, { plus: true }),
  color: amountOf(points) > 0 ? GAIN : LOSS,
});

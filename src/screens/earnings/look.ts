import { StyleSheet } from 'react-native';

import { DefaultVariables } from '@/theme/variables';
import { shadows } from '@/theme/palette';
import { amountOf, writeAmount } from '@/utils/amounts';
import { getMomentDate, toDate } from '@/utils/dates';

const { white, lightblue } = DefaultVariables.Colors;

const GAIN = '#0d8a4f';
export const LOSS = '#b21f2d';
/** Stands for a text that the server left out. */
export const NONE = '—';

export const pointsText = (points: unknown) => writeAmount(points, { symbol: '' });
export const changeOf = (points: unknown) => ({
  text: writeAmount(points, { symbol: '', plus: true }),
  color: amountOf(points) > 0 ? GAIN : LOSS,
});
export const dayText = (date: unknown) => getMomentDate(toDate(date), 'DD MMM YYYY') ?? NONE;

export const look = StyleSheet.create({
  page: { flex: 1, backgroundColor: lightblue },
  list: { paddingTop: 6, paddingBottom: 24 },
  card: {
    marginHorizontal: 12,
    marginVertical: 6,
    padding: 14,
    borderRadius: 16,
    backgroundColor: white,
    boxShadow: shadows.card,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 2 },
  end: { alignItems: 'flex-end' },
  disc: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
});

import { StyleSheet } from 'react-native';

import { palette, shadows } from '@/theme/palette';
import { DefaultVariables } from '@/theme/variables';

const { Colors } = DefaultVariables;

/** The colours of states and kinds in the books. */
export const tones = {
  green: palette.grass,
  orange: palette.tangerine,
  red: '#F44336',
  grey: palette.grey,
  blue: '#2196F3',
  cyan: '#00BCD4',
  purple: palette.purple,
  /** The theme's second colour, dark enough to be seen on its own wash. */
  lime: '#8A9A0E',
  coral: '#FF5722',
};

const statusTones = new Map<unknown, string>([
  ...['Approved', 'Active', 'Paid'].map((status) => [status, tones.green] as const),
  ...['Pending', 'Pending Approval', 'Partial'].map((status) => [status, tones.orange] as const),
  ...['Rejected', 'Unpaid'].map((status) => [status, tones.red] as const),
  ...['Draft', 'Inactive'].map((status) => [status, tones.grey] as const),
]);

export const toneOf = (status: unknown) => statusTones.get(status) ?? Colors.textGray800;

/** The pale ground under a colour. */
export const wash = (color: string) => `${color}20`;

export const edgeOf = (color: string) => ({ borderLeftWidth: 4, borderLeftColor: color });

export const look = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  shrink: { flexShrink: 1 },
  column: { gap: 12, padding: 16, paddingBottom: 28 },
  stack: { gap: 8 },
  card: {
    padding: 14,
    borderRadius: 16,
    backgroundColor: Colors.white,
    boxShadow: shadows.card,
  },
  /** Fields keep a line free below them and need no gap. */
  fields: { gap: 2 },
  /** A date has no message, so its free line is given back. */
  date: { marginTop: 8, marginBottom: -16 },
  /** A card of a list. */
  listed: { gap: 8, marginHorizontal: 16, marginBottom: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  end: { alignItems: 'flex-end' },
  ruled: { paddingTop: 8, borderTopWidth: 1, borderTopColor: Colors.lightgrey },
  centre: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24 },
  foot: { backgroundColor: Colors.white, boxShadow: shadows.foot },
});

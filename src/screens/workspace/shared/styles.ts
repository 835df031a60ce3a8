import { StyleSheet } from 'react-native';

import { palette } from '@/theme/palette';
import { cardIn, cardShadow, CREAM } from '@/theme/workspace';

/** Second-rank text on white and cream, dark enough to be read in the sun. */
export const SLATE = palette.grey500;

/** The track of a thin bar, and the ground of what cannot be changed. */
export const MIST = '#f0f3fb';

/** The room that a scrolling page leaves at its end for the floating bar. */
export const BAR_ROOM = 120;

export const { page, pageContent, card, spread } = StyleSheet.create({
  page: { flex: 1, backgroundColor: CREAM },
  pageContent: { padding: 16, paddingBottom: BAR_ROOM, gap: 14 },
  card: { ...cardShadow, backgroundColor: palette.white, borderRadius: 18, padding: 14 },
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
});

const FIRST_SCREENFUL = 8;

/** `cardIn` for a row of a long list, whose hundredth would otherwise come after five seconds. */
export const rowIn = (index: number, base = 0) => (index < FIRST_SCREENFUL ? cardIn(index, base) : undefined);

import { StyleSheet } from 'react-native';

/** Lets the end of a page scroll clear of the phone's own bar. */
const PAGE_END = 56;

export const layout = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  pair: { flexDirection: 'row', gap: 10 },
  /** The box of a field that stands beside another one: a small phone has just the room for a date. */
  narrow: { paddingHorizontal: 8, gap: 2 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10, padding: 24 },
  line: { height: 1, backgroundColor: '#EDF0F7' },
  /** The content of a page of cards above a bar. */
  page: { gap: 12, padding: 16, paddingBottom: 20 },
  /** A long list of cards, and each of them. */
  list: { paddingTop: 12, paddingBottom: PAGE_END },
  item: { marginHorizontal: 16, marginBottom: 12 },
  /** A row of tabs under the top bar. */
  strip: { paddingHorizontal: 16, paddingTop: 10 },
  /** Fields bring the room between them. */
  fields: { marginBottom: -10 },
});

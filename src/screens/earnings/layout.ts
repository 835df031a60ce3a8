import { StyleSheet } from 'react-native';

export const layout = StyleSheet.create({
  /** The cards of a list, and one of them. */
  list: { paddingTop: 6, paddingBottom: 24 },
  listed: { marginHorizontal: 12, marginVertical: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 2 },
  end: { alignItems: 'flex-end' },
  disc: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
});

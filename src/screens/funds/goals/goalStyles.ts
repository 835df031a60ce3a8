import { StyleSheet } from 'react-native';

export const goalStyles = StyleSheet.create({
  /** Children of the style `half` stand two to a line. */
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  half: { flexGrow: 1, width: '45%', maxWidth: '50%' },
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  inset: { gap: 6, padding: 10, borderRadius: 12 },
});

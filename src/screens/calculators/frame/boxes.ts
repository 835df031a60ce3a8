import { StyleSheet } from 'react-native';

export const boxBorder = '#E7EBF7';

export const boxes = StyleSheet.create({
  /** Whatever holds a value: a text box, a date, a choice. */
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: boxBorder,
    backgroundColor: '#FAFBFF',
  },
  labelled: { gap: 6 },
  pair: { flexDirection: 'row', gap: 12 },
});

import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { StyleSheet } from 'react-native';

import { DefaultVariables } from '@/theme/variables';

export type IconName = keyof typeof MaterialCommunityIcons.glyphMap;

const { white } = DefaultVariables.Colors;

export const look = StyleSheet.create({
  card: {
    gap: 10,
    padding: 14,
    borderRadius: 16,
    backgroundColor: white,
    boxShadow: '0 2px 10px rgba(8, 31, 69, 0.08)',
  },
  column: { gap: 12, padding: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  bar: {
    gap: 8,
    paddingHorizontal: 12,
    backgroundColor: white,
    boxShadow: '0 -2px 10px rgba(8, 31, 69, 0.06)',
  },
  iconBox: { width: 40, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  badge: { paddingHorizontal: 10, paddingVertical: 3, borderRadius: 10, overflow: 'hidden' },
});

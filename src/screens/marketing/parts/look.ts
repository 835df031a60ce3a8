import type MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { StyleSheet } from 'react-native';

import { DefaultVariables } from '@/theme/variables';
import { shadows } from '@/theme/palette';

export type IconName = keyof typeof MaterialCommunityIcons.glyphMap;

const { white } = DefaultVariables.Colors;

export const look = StyleSheet.create({
  card: {
    gap: 10,
    padding: 14,
    borderRadius: 16,
    backgroundColor: white,
    boxShadow: shadows.card,
  },
  column: { gap: 12, padding: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  bar: {
    gap: 8,
    paddingHorizontal: 12,
    backgroundColor: white,
    boxShadow: shadows.foot,
  },
  iconBox: { width: 40, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  badge: { paddingHorizontal: 10, paddingVertical: 3, borderRadius: 10, overflow: 'hidden' },
});

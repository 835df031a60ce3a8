import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { hexToRgbA, useTheme } from '@/theme';
import { term } from '@/translations';

import type { CountRow } from './StatusCounts';
import { lookOf, type StatusTable } from './statuses';

type Props = { row: CountRow; statuses: StatusTable; open: (status: string) => void };

export function CountCard({ row: { Status, Count }, statuses, open }: Props) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const { ground, tint, icon } = lookOf(statuses, Status);
  const name = t(term(Status));
  return (
    <Press
      label={`${name}, ${Count}`}
      onPress={() => open(Status)}
      // A finger that only begins to scroll lights no card.
      unstable_pressDelay={200}
      android_ripple={{ color: tint }}
      style={[statusCard, Layout.rowHCenter, { backgroundColor: ground }]}
    >
      <StatusBadge>{icon}</StatusBadge>
      <Text style={[Layout.fill, Fonts.small, Fonts.fw500, Fonts.textblue]}>{name}</Text>
      <Text style={[Fonts.regular, Fonts.fw600, Fonts.textblue]}>{Count}</Text>
      <Ionicons name="arrow-forward" size={20} color="#38CD81" />
    </Press>
  );
}

export function StatusBadge({ children, size = 65 }: { children: ReactNode; size?: number }) {
  const { Colors, Layout } = useTheme();
  const disc = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View aria-hidden style={[Layout.center, disc, { backgroundColor: hexToRgbA(Colors.white, 0.7) }]}>
      {children}
    </View>
  );
}

/** The box of a card in the colour of its status. */
export const { statusCard } = StyleSheet.create({
  statusCard: {
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 12,
    padding: 12,
    borderRadius: 18,
    overflow: 'hidden',
  },
});

import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { short } from '@/translations';

import type { Open } from './open';
import { Section } from './Section';

const actions = [
  {
    title: 'New Booking',
    description: 'Book a plot for your customer',
    icon: 'add',
    route: 'RealEstatePlots',
    ground: '#E5F1FE',
    accent: '#2B7FD0',
  },
  {
    title: 'Add Customer',
    description: 'Add new customer details',
    icon: 'person',
    route: 'PosCustomerHub',
    ground: '#EFE9FC',
    accent: '#7C55C4',
  },
  {
    title: 'Site Visit',
    description: 'Schedule a site visit',
    icon: 'location',
    route: 'SiteVisit',
    ground: '#FDEBE3',
    accent: '#CF5F33',
  },
  {
    title: 'Commission',
    description: 'View commission details',
    icon: 'wallet',
    route: 'PlotCommission',
    ground: '#E0F5E9',
    accent: '#24875A',
  },
  {
    title: 'Scan Meeting',
    description: 'Mark your meeting attendance',
    icon: 'qr-code',
    route: 'MeetingScanner',
    ground: '#FDF3D7',
    accent: '#A8760B',
  },
] as const;

export const QuickActions = memo(function QuickActions({ open }: { open: Open }) {
  return (
    <Section title="Quick Actions">
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {actions.map((action) => (
          <QuickActionCard key={action.title} action={action} onPress={open} />
        ))}
      </ScrollView>
    </Section>
  );
});

type CardProps = { action: (typeof actions)[number]; onPress: Open };

function QuickActionCard({ action, onPress }: CardProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { title, description, icon, route, ground, accent } = action;
  return (
    <Press
      label={`${t(title)}, ${t(description)}`}
      onPress={() => onPress(route)}
      style={[styles.card, { backgroundColor: ground }]}
    >
      <View style={[styles.icon, { backgroundColor: accent }]}>
        <Ionicons name={icon} size={18} color={palette.white} />
      </View>
      <View style={styles.head}>
        <Text style={[Fonts.ssmall, Fonts.semibold, Fonts.textblue, styles.title]}>{t(short(title))}</Text>
        <Ionicons name="arrow-forward" size={16} color={accent} />
      </View>
      <Text style={[Fonts.tiny, Fonts.textnumber, styles.text]}>{t(description)}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, paddingHorizontal: 16 },
  card: { width: 156, justifyContent: 'flex-start', padding: 14, borderRadius: 18 },
  icon: { width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 12 },
  title: { flex: 1 },
  text: { lineHeight: 17, marginTop: 2 },
});

import { useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { failureOf } from '@/graphql/failure';
import { under } from '@/graphql/filters';
import { MYLEADS } from '@/screens/leads/shared/view/documents';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import type { ScreenProps } from '@/utils/navigation';

import { Missing } from '../Missing';
import { getLeadSections, shownValue } from './getLeadSections';

/** A lead to read, in sections that open and close. */
export default function LeadView({ route }: ScreenProps<'FollowUpLeadView'>) {
  const { Id, isFinance } = route.params;
  const { Colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { data, loading, error, refetch } = useQuery(
    MYLEADS(route.params, isFinance ? 'FinLeads' : 'MyLeads'),
    {
      variables: { Filters: { Conditions: [`Id,=,${Id}`], Hierarchy: under('OwnerId', 'ReferrerId') } },
    },
  );
  if (loading && !data) {
    return (
      <View style={[styles.fill, { backgroundColor: Colors.white }]}>
        <ScreenHeader headerName="Lead" />
        <ActivityInd />
      </View>
    );
  }

  const leads = data && Object.values(data)[0]?.Leads;
  const lead = leads?.find((entry) => entry.Id === Id);
  if (!lead) {
    return failureOf(error) ? (
      <LoadError onRetry={refetch} />
    ) : (
      <Missing title="Lead" message="Lead not found" />
    );
  }
  return (
    <ScrollView
      style={{ backgroundColor: Colors.white }}
      contentContainerStyle={{ paddingBottom: Math.max(bottom, 16) }}
    >
      <ScreenHeader headerName="Lead" />
      {getLeadSections(lead).map(({ id, title, fields }) => (
        <Section key={id} title={title} fields={fields} />
      ))}
    </ScrollView>
  );
}

type Props = Omit<ReturnType<typeof getLeadSections>[number], 'id'>;

function Section({ title, fields }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [open, setOpen] = useState(false);
  return (
    <View style={[styles.card, { backgroundColor: Colors.white }]}>
      <Press label={t(title)} expanded={open} onPress={() => setOpen(!open)} style={styles.title}>
        <View style={[styles.bar, { backgroundColor: Colors.secondary }]} />
        <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue, styles.fill]}>{t(title)}</Text>
        <Ionicons name={open ? 'chevron-up' : 'chevron-down'} size={20} color={Colors.darkshadow} />
      </Press>
      {open &&
        fields.map(({ label, value }) => (
          <View key={label} style={[styles.row, { borderColor: Colors.skyblue }]}>
            <Text style={[Fonts.ltiny, Fonts.textnumber, styles.label]}>{t(label)}:</Text>
            <Text selectable style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, Fonts.right, styles.fill]}>
              {shownValue(value)}
            </Text>
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginTop: 16,
    paddingHorizontal: 16,
    borderRadius: 16,
    boxShadow: shadows.card,
  },
  title: { flexDirection: 'row', alignItems: 'center', minHeight: 60, gap: 12 },
  bar: { width: 4, height: 20, borderRadius: 2 },
  fill: { flex: 1 },
  row: { flexDirection: 'row', gap: 16, paddingVertical: 12, borderTopWidth: 1 },
  label: { maxWidth: '45%' },
});

import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { under } from '@/graphql/filters';
import { useRead } from '@/hooks/useRead';
import { MYLEADS } from '@/screens/leads/shared/view/documents';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { Missing } from '../Missing';
import { getLeadSections, shownValue } from './getLeadSections';

/** A lead to read, in sections that open and close. */
export default function LeadView({ route }: ScreenProps<'FollowUpLeadView'>) {
  const { Id, isFinance } = route.params;
  const { rows, ...read } = useRead(MYLEADS(route.params, isFinance ? 'FinLeads' : 'MyLeads'), {
    Filters: { Conditions: [`Id,=,${Id}`], Hierarchy: under('OwnerId', 'ReferrerId', 'TcallerId') },
  });
  const lead = rows.find((entry) => entry.Id === Id);
  if (!lead) return <Missing title="Lead" message="Lead not found" read={read} />;
  return (
    <Page title="Lead" read={read}>
      {getLeadSections(lead).map(({ id, title, fields }) => (
        <Section key={id} title={title} fields={fields} />
      ))}
    </Page>
  );
}

type Props = Omit<ReturnType<typeof getLeadSections>[number], 'id'>;

function Section({ title, fields }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [open, setOpen] = useState(false);
  return (
    <Card style={styles.card}>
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
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 0, paddingVertical: 0 },
  title: { flexDirection: 'row', alignItems: 'center', minHeight: 60, gap: 12 },
  bar: { width: 4, height: 20, borderRadius: 2 },
  fill: { flex: 1 },
  row: { flexDirection: 'row', gap: 16, paddingVertical: 12, borderTopWidth: 1 },
  label: { maxWidth: '45%' },
});

import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useRead } from '@/hooks/useRead';
import { useRefresh } from '@/hooks/useRefresh';
import { term } from '@/translations';

import { Page } from '../Page';
import { monthTitle } from '../time';
import { tones, type Tone } from '../tones';
import { layout, Words } from '../words';
import { MY_SALARY_SLIPS, type SalarySlip } from './documents';
import { money } from './figures';
import { SlipDetailModal } from './SlipDetailModal';

const statusTones: Record<string, Tone> = { Published: tones.present, Draft: tones.leave };

/** The employee's own slips, the newest first. */
export default function HrmsSalarySlips() {
  const { t } = useTranslation();
  const [detail, setDetail] = useState<{ slip: SalarySlip; visible: boolean }>();
  const reading = useRead(MY_SALARY_SLIPS, { Filters: { Sort: [{ Field: 'SlipMonth', Order: 'desc' }] } });
  const { refreshing, refresh } = useRefresh(reading.reload);

  return (
    <Page
      fixed
      title="Salary Slips"
      sheets={
        detail && <SlipDetailModal {...detail} onClose={() => setDetail({ ...detail, visible: false })} />
      }
    >
      <List
        data={reading.answer?.SalarySlips}
        keyExtractor={({ Id }) => Id}
        renderItem={({ item }) => (
          <SlipRow slip={item} onPress={() => setDetail({ slip: item, visible: true })} />
        )}
        maintainVisibleContentPosition={{ disabled: true }}
        refreshing={refreshing}
        onRefresh={refresh}
        contentContainerStyle={styles.list}
        ListEmptyComponent={
          <Loaded block read={reading}>
            <EmptyState message={t('No salary slips yet')} des={t('Published slips will appear here')} />
          </Loaded>
        }
      />
    </Page>
  );
}

function SlipRow({ slip, onPress }: { slip: SalarySlip; onPress: () => void }) {
  const { t } = useTranslation();
  const { SlipMonth, PaidDays, MonthDays, Status, NetPay } = slip;
  const title = monthTitle(SlipMonth, t);
  return (
    <Press wordy label={`${title}, ${t('Net Pay')} ${money(NetPay)}`} onPress={onPress} style={styles.row}>
      <Card style={layout.row}>
        <View style={[layout.disc, { backgroundColor: tones.note.ground }]}>
          <Ionicons name="document-text" size={22} color={tones.note.ink} />
        </View>
        <View style={layout.fill}>
          <Words kind="name">{title}</Words>
          <Words>{t('Paid: {{paid}}/{{all}} days', { paid: PaidDays ?? 0, all: MonthDays ?? 0 })}</Words>
          <View style={layout.wrap}>
            {Status ? <Pill text={t(term(Status))} {...(statusTones[Status] ?? tones.neutral)} /> : null}
          </View>
        </View>
        <View style={layout.end}>
          <Words kind="name" color={tones.present.ink}>
            {money(NetPay)}
          </Words>
          <Words kind="fine">{t('Net Pay')}</Words>
        </View>
      </Card>
    </Press>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: 10, paddingBottom: 34 },
  row: { paddingHorizontal: 16, paddingVertical: 6 },
});

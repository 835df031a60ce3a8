import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import type { ResultOf } from '@/graphql/tada';
import type { LEAD_PLOTS_QUERY } from '@/screens/leads/shared/plots/documents';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { term } from '@/translations';
import { amountOf, writeAmount, writeNumber } from '@/utils/amounts';
import { getMomentDate, toDate } from '@/utils/dates';

import { Detail, Fact } from '../facts';
import { layout } from '../layout';
import { leadPaint } from '../map/shapes';
import { Swatch } from '../map/Swatch';
import { LINE, tints } from '../tints';

type Booking = NonNullable<NonNullable<ResultOf<typeof LEAD_PLOTS_QUERY>['LeadPlots']>['LeadPlots']>[number];

const projectTypes = new Map([
  ['IndPlot', 'Individual Plot'],
  ['IndBuilding', 'Individual Building'],
]);
const standing = { ...tints.green, ink: '#166534' };

const rupees = (amount: unknown) => (amountOf(amount) ? writeAmount(amount) : '—');

export function BookedPlotCard({ booking, projectName }: { booking: Booking; projectName: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { Status, Remarks, Plot: plot } = booking;
  const type = plot?.ProjectType;
  const facts: [icon: IconName, label: string, value: string | null][] = [
    ['layers-outline', 'Type', plot?.Type ? t(term(plot.Type)) : '—'],
    ['business-outline', 'Project Type', type ? t(term(projectTypes.get(type) ?? type)) : '—'],
    ['resize-outline', 'Area', plot?.SqFt ? `${writeNumber(plot.SqFt)} ${t('sq.ft')}` : '—'],
    ['pricetag-outline', 'Cost / Sq.Ft', rupees(plot?.CostPerSqFt)],
    ['wallet-outline', 'Land Cost', rupees(plot?.LandCost)],
    ['document-text-outline', 'Reg. Fee', rupees(plot?.RegFee)],
    ['document-outline', 'Document Fee', rupees(plot?.DocumentFee)],
    ['chatbubble-ellipses-outline', 'Remarks', Remarks || t('No')],
    ['cash-outline', 'Corner Fee', amountOf(plot?.CornerFee) > 0 ? rupees(plot?.CornerFee) : null],
    ['calendar-outline', 'Booking Date', getMomentDate(toDate(plot?.BookingDate), 'DD MMM YYYY')],
  ];
  return (
    <Card>
      <View style={[layout.row, styles.top]}>
        <View style={styles.about}>
          <Text
            style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue]}
          >{`${t('Plot')} ${plot?.PlotNo ?? ''}`}</Text>
          {projectName ? <Detail icon="location-outline" text={projectName} /> : null}
          <Swatch paint={leadPaint} text={t('Booked plot')} />
        </View>
        <Pill
          start
          text={t(term(Status))}
          icon="checkmark-circle"
          {...(Status === 'Booked' ? standing : tints.grey)}
        />
      </View>
      <View style={styles.grid}>
        {facts.map(([icon, label, value]) =>
          value ? <Fact key={label} icon={icon} label={label} value={value} style={styles.fact} /> : null,
        )}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  top: { paddingBottom: 12, borderBottomWidth: 1, borderColor: LINE },
  about: { flex: 1, gap: 3 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  fact: { width: '50%', paddingRight: 4 },
});

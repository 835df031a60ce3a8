import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';
import { term } from '@/translations';
import { amountOf, writeAmount } from '@/utils/amounts';
import { writeDay } from '@/utils/dates';

import { Detail, Tile } from '../facts';
import { layout } from '../layout';
import { LINE, tints, type Tint } from '../tints';
import type { Commission } from './commissions';

type StatusLook = Tint & { icon: IconName };

const accents = [tints.blue, tints.green, tints.orange, tints.violet];
const statuses = new Map<unknown, StatusLook>([
  ['Paid', { icon: 'checkmark-circle', ink: palette.green600, ground: '#DCFCE7' }],
  ['Pending', { icon: 'time', ink: palette.amber500, ground: palette.amber100 }],
  ['Approved', { icon: 'checkmark-circle-outline', ink: palette.emerald500, ground: palette.emerald100 }],
  ['Cancelled', { icon: 'close-circle', ink: palette.red500, ground: palette.red100 }],
]);
const unknown: StatusLook = { icon: 'ellipse', ink: palette.slate400, ground: palette.slate100 };

const rupees = (amount: unknown) => writeAmount(amount, { fixed: 2 });

type Props = { commission: Commission; position: number };

export const CommissionCard = memo(function CommissionCard({ commission, position }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { Plot, Lead, Status, Amount, TdsAmount, NetAmount, Perc, CreatedAt } = commission;
  const project = Plot?.RealEstateProj?.ProjectName || t(term(Plot?.ProjectType));
  const rows = [
    ['Gross', rupees(Amount), Colors.textGray800],
    ['TDS', `- ${rupees(TdsAmount)}`, tints.red.ink],
    ['Net', rupees(NetAmount), tints.green.ink],
    ['My Share', `${(amountOf(Perc) * 100).toFixed(1)}%`, tints.violet.ink],
  ] as const;
  return (
    <Card style={layout.listed}>
      <View style={layout.row}>
        <Tile icon="location" tint={accents[position % accents.length] ?? tints.blue} size={46} />
        <View style={layout.fill}>
          <View style={layout.row}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, layout.fill]}>
              {`${t('Plot')} ${Plot?.PlotNo ?? ''}`.trim()}
            </Text>
            <Pill start text={t(term(Status))} {...(statuses.get(Status) ?? unknown)} />
          </View>
          {project ? <Detail icon="business-outline" text={project} /> : null}
          <Detail icon="person-outline" text={Lead?.Contact?.FullName || '—'} />
        </View>
      </View>
      <View style={styles.block}>
        {rows.map(([label, value, color], at) => (
          <View key={label} style={[layout.row, styles.row, at > 0 && styles.ruled]}>
            <Text style={[Fonts.tiny, Fonts.textnumber, layout.fill]}>{t(label)}</Text>
            <Text style={[Fonts.ltiny, label === 'Net' ? Fonts.bold : Fonts.fw500, { color }]}>{value}</Text>
          </View>
        ))}
      </View>
      <Detail icon="calendar-outline" text={writeDay(CreatedAt)} />
    </Card>
  );
});

const styles = StyleSheet.create({
  block: { paddingHorizontal: 12, borderRadius: 14, backgroundColor: '#F8FAFC' },
  row: { paddingVertical: 6 },
  ruled: { borderTopWidth: 1, borderColor: LINE },
});

import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { term } from '@/translations';
import { writeNumber } from '@/utils/amounts';

import { Fact } from '../facts';
import { layout } from '../layout';
import { LINE, tints, type Tint } from '../tints';
import { rupees, type Plot } from './booking';

type Field = [icon: IconName, label: string, value: string | 0 | null | undefined];

const amenities: [IconName, string, Tint][] = [
  ['trail-sign-outline', 'Wide\nRoads', tints.grey],
  ['leaf-outline', 'Green\nEnvironment', tints.green],
  ['shield-checkmark-outline', 'Secure\nCommunity', tints.blue],
  ['location-outline', 'Prime\nLocation', tints.orange],
  ['trending-up', 'High\nAppreciation', tints.violet],
];

function FieldBox({ fields, tint }: { fields: Field[]; tint: Tint }) {
  return (
    <View style={styles.box}>
      {fields.map(([icon, label, value]) =>
        value ? <Fact key={label} icon={icon} label={label} value={value} tint={tint} /> : null,
      )}
    </View>
  );
}

type Props = { plot: Plot; projectName: string; onRemove: (plot: Plot) => void };

export const PlotCard = memo(function PlotCard({ plot, projectName, onRemove }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const name = `${t('Plot')} ${plot.PlotNo ?? ''}`;
  const cost = (amount?: number | null) => (amount ? rupees(amount) : null);
  return (
    <Card style={styles.card}>
      <View style={layout.row}>
        <Text
          style={[Fonts.ltiny, Fonts.bold, Fonts.textblue, layout.fill]}
        >{`${projectName} : ${name}`}</Text>
        <Press label={`${t('Remove')} ${name}`} onPress={() => onRemove(plot)}>
          <Pill start text={t('Remove')} icon="trash-outline" {...tints.red} />
        </Press>
      </View>
      <View style={styles.boxes}>
        <FieldBox
          tint={tints.blue}
          fields={[
            ['business-outline', 'Project Type', plot.ProjectType && t(term(plot.ProjectType))],
            ['layers-outline', 'Type', plot.Type && t(term(plot.Type))],
            ['resize-outline', 'Sq.Ft', plot.SqFt ? `${writeNumber(plot.SqFt)} ${t('sq.ft')}` : null],
          ]}
        />
        <FieldBox
          tint={tints.green}
          fields={[
            ['pricetag-outline', 'Cost/Sq.Ft', cost(plot.CostPerSqFt)],
            ['wallet-outline', 'Land Cost', cost(plot.LandCost)],
            ['document-text-outline', 'Reg. Fee', cost(plot.RegFee)],
            ['document-outline', 'Document Fee', cost(plot.DocumentFee)],
            ['cash-outline', 'Corner Fee', cost(plot.CornerFee)],
          ]}
        />
      </View>
      <View style={[layout.row, styles.banner]}>
        <Ionicons name="checkmark-circle" size={20} color={tints.green.ink} aria-hidden />
        <Text style={[Fonts.tiny, Fonts.textblue, layout.fill]}>
          {t('{{type}} plot with excellent location and connectivity', {
            type: t(term(plot.Type || 'Premium')),
          })}
        </Text>
        <Ionicons name="chevron-forward" size={16} color={tints.green.ink} aria-hidden />
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={layout.line}>
        {amenities.map(([icon, text, tint]) => (
          <Pill start key={text} icon={icon} text={t(text)} {...tint} />
        ))}
      </ScrollView>
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { padding: 12, paddingTop: 2, gap: 8 },
  boxes: { flexDirection: 'row', gap: 8, marginTop: -6 },
  box: { flex: 1, padding: 8, gap: 8, borderRadius: 14, borderWidth: 1, borderColor: LINE },
  banner: { padding: 10, borderRadius: 12, backgroundColor: tints.green.ground },
});

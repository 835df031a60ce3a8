import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { useTheme } from '@/theme';

import type { LOANBANKCOMPANIESS } from './documents';

export type Company = RowOf<ResultOf<typeof LOANBANKCOMPANIESS>>;

const lines = [
  [
    ['Status', 'Status'],
    ['Status 1', 'StatusOne'],
  ],
  [
    ['Category', 'Category'],
    ['Category 1', 'CategoryOne'],
  ],
  [
    ['Industry', 'Industry'],
    ['BusinessType', 'BusinessType'],
  ],
  [['Reason', 'Reason']],
] as const;

/** One company as one lender sees it. */
export const CompanyItem = memo(function CompanyItem({ company }: { company: Company }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[cardStyle, styles.card]}>
      <View style={[styles.top, { borderColor: Colors.mediumblue }]}>
        <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, { color: Colors.gain }]}>
          {company.CompanyName}
        </Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{company.CompanyCode}</Text>
      </View>
      <View style={styles.facts}>
        {lines.map((line) => (
          <View key={line[0][0]} style={styles.line}>
            {line.map(([label, field]) => (
              <Fact key={field} label={label} value={company[field]} />
            ))}
          </View>
        ))}
      </View>
      <View style={[styles.line, styles.strip, { backgroundColor: Colors.lightgrey }]}>
        <Fact label="Institution" value={company.Institution} />
        <Text style={[Fonts.tiny, Fonts.textblue]}>{company.FileUpdated}</Text>
      </View>
    </View>
  );
});

function Fact({ label, value }: { label: string; value: string | null }) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  return (
    <Text style={[Layout.fill, Fonts.tiny, Fonts.shadowblue]}>
      {`${t(label)}: `}
      <Text style={[Fonts.fw500, Fonts.textblue]}>{value}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 0,
    marginHorizontal: 16,
    marginVertical: 6,
    padding: 0,
    overflow: 'hidden',
  },
  top: { marginHorizontal: 14, paddingVertical: 12, borderBottomWidth: 1, borderStyle: 'dashed' },
  facts: { gap: 6, padding: 14 },
  line: { flexDirection: 'row', gap: 10 },
  strip: { paddingHorizontal: 14, paddingVertical: 10 },
});

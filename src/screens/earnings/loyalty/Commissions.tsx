import type { ComponentProps, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import { readAmount } from '@/utils/amounts';

import { changeOf, look, pointsText } from '../look';
import { NoRows, Rows } from '../Rows';

type Props<Row> = {
  title: string;
  /** When the credit was booked. */
  when?: string;
  /** The ledger entry's amount, which is no sum of the rows. */
  credit: unknown;
  /** "30 of 70 folios". */
  counted: string;
  /** None where the route names no credit. */
  list?: ComponentProps<typeof Rows<Row>>['list'];
  renderItem: ComponentProps<typeof Rows<Row>>['renderItem'];
  empty: string;
};

/** What one credit of a ledger is made of. */
export function Commissions<Row>({ title, when, credit, counted, list, renderItem, empty }: Props<Row>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const hasCredit = readAmount(credit) !== undefined;
  return (
    <View style={look.page}>
      <ScreenHeader headerName={title} />
      {when || hasCredit ? (
        <View style={[styles.summary, { backgroundColor: Colors.white }]}>
          {when ? <Text style={[Fonts.ltiny, Fonts.textnumber]}>{when}</Text> : null}
          <View style={styles.totals}>
            {hasCredit && (
              <Text
                style={[Fonts.small, Fonts.fw600, Fonts.textblue]}
              >{`${t('Credit total')}: ${pointsText(credit)}`}</Text>
            )}
            {list?.rows.length ? <Text style={[Fonts.tiny, Fonts.shadowblue]}>{counted}</Text> : null}
          </View>
        </View>
      ) : null}
      {list ? (
        <Rows list={list} renderItem={renderItem} onRefresh={undefined} empty={empty} />
      ) : (
        <NoRows message={empty} />
      )}
    </View>
  );
}

type CardProps = { picture?: ReactNode; name: string; lines: string[]; points: unknown; rate?: string };

export function CommissionCard({ picture, name, lines, points, rate }: CardProps) {
  const { Fonts } = useTheme();
  const { text, color } = changeOf(points);
  const details = lines.map((line, index) => (
    <Text key={index} numberOfLines={index < 2 ? 1 : 2} style={[Fonts.tiny, Fonts.textnumber]}>
      {line}
    </Text>
  ));
  return (
    <View accessible style={[look.card, look.row]}>
      {picture}
      <View style={look.words}>
        <View style={styles.head}>
          <View style={look.words}>
            <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
              {name}
            </Text>
            {details[0]}
          </View>
          <View style={look.end}>
            <Text style={[Fonts.ssmall, Fonts.bold, { color }]}>{text}</Text>
            {rate ? <Text style={[Fonts.tiny, Fonts.shadowblue]}>{rate}</Text> : null}
          </View>
        </View>
        {details.slice(1)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  summary: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    zIndex: 1,
    boxShadow: shadows.card,
  },
  totals: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
});

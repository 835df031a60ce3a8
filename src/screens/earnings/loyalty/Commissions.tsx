import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import type { ListProps } from '@/components/ui/List';
import { Page } from '@/components/ui/Page';
import { PagedList, type Paged } from '@/components/ui/PagedList';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import { readAmount, writeNumber } from '@/utils/amounts';

import { changeOf } from '../figures';
import { layout } from '../layout';

type Props<Row> = {
  title: string;
  /** When the credit was booked. */
  when?: string;
  /** The ledger entry's amount, which is no sum of the rows. */
  credit: unknown;
  /** "30 of 70 folios". */
  counted: string;
  /** None where the route names no credit. */
  list?: Paged<Row>;
  renderItem: ListProps<Row>['renderItem'];
  empty: string;
};

/** What one credit of a ledger is made of. */
export function Commissions<Row>({ title, when, credit, counted, list, renderItem, empty }: Props<Row>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nothing = <EmptyState message={empty} />;
  const hasCredit = readAmount(credit) !== undefined;
  return (
    <Page
      fixed
      title={title}
      top={
        when || hasCredit ? (
          <View style={[styles.summary, { backgroundColor: Colors.white }]}>
            {when ? <Text style={[Fonts.ltiny, Fonts.textnumber]}>{when}</Text> : null}
            <View style={styles.totals}>
              {hasCredit && (
                <Text
                  style={[Fonts.small, Fonts.fw600, Fonts.textblue]}
                >{`${t('Credit total')}: ${writeNumber(credit)}`}</Text>
              )}
              {list?.rows.length ? <Text style={[Fonts.tiny, Fonts.shadowblue]}>{counted}</Text> : null}
            </View>
          </View>
        ) : null
      }
    >
      {list ? (
        <PagedList
          list={list}
          renderItem={renderItem}
          onRefresh={undefined}
          contentContainerStyle={layout.list}
          ListEmptyComponent={nothing}
        />
      ) : (
        nothing
      )}
    </Page>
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
    <Card accessible style={[layout.row, layout.listed]}>
      {picture}
      <View style={layout.words}>
        <View style={styles.head}>
          <View style={layout.words}>
            <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
              {name}
            </Text>
            {details[0]}
          </View>
          <View style={layout.end}>
            <Text style={[Fonts.ssmall, Fonts.bold, { color }]}>{text}</Text>
            {rate ? <Text style={[Fonts.tiny, Fonts.shadowblue]}>{rate}</Text> : null}
          </View>
        </View>
        {details.slice(1)}
      </View>
    </Card>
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

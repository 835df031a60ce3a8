import { useQuery } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { SearchField } from '@/components/ui/SearchField';
import { failureOf } from '@/graphql/failure';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';

import { cards } from '../../shared/cards';
import { schemeName } from '../../shared/figures';
import type { OrderScheme } from '../../shared/orders/input';
import { GETMFUSCHEME, MFRECFUNDS } from '../../shared/schemes/documents';
import { layout, SchemeLine } from '../../shared/blocks';
import { Chips } from '../../shared/Chips';
import { where } from './queries';
import { buildConditions, RECOMMENDED, typed, type SchemeQuery } from './schemeQuery';

type ListedScheme = OrderScheme & { Id: string; MfNav?: { Nav?: number | null } | null };

type Props = {
  query: SchemeQuery;
  onQuery: (query: SchemeQuery) => void;
  categories: readonly string[];
  words: { search: string; nav: string; noneRecommended: string; noneFound: string };
  onChoose: (scheme: ListedScheme) => void;
};

/** The recommended funds, or all schemes by category and name. */
export function SchemeList({ query, onQuery, categories, words, onChoose }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const recommends = query.category === RECOMMENDED;
  const advice = useQuery(MFRECFUNDS, { variables: where(), skip: !recommends });
  const list = usePagedList(GETMFUSCHEME, {
    filters: {
      Conditions: buildConditions(query),
      Args: { Nav: true },
      Sort: [{ Field: 'PlanName', Order: 'asc' }],
    },
    ready: !recommends,
  });
  const rows: readonly ListedScheme[] = recommends
    ? (advice.data?.MyMfRecommFunds?.MfRecFundss ?? []).map(({ Id, MfuScheme, Nav }) => ({
        ...MfuScheme,
        Id: MfuScheme?.Id ?? Id,
        MfNav: { Nav: Nav?.Navs?.[0] },
      }))
    : list.rows;

  function body() {
    if (rows.length) {
      return (
        <List<ListedScheme>
          // Each selection starts at its top.
          key={JSON.stringify(query)}
          {...(!recommends && list.listProps)}
          data={rows}
          keyExtractor={({ Id }) => Id}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={cards.list}
          ListFooterComponent={<ListFoot list={list} />}
          renderItem={({ item }) => (
            <TableItem scheme={item} caption={t(words.nav)} onPress={() => onChoose(item)} />
          )}
        />
      );
    }
    if (recommends ? !advice.data && !advice.error : list.loading) return <ActivityInd />;
    if (recommends ? failureOf(advice.error) : list.error)
      return <LoadError block onRetry={recommends ? () => advice.refetch().catch(() => {}) : list.retry} />;
    return <EmptyState message={t(recommends ? words.noneRecommended : words.noneFound)} />;
  }

  return (
    <View style={layout.fill}>
      <View style={[styles.band, { backgroundColor: Colors.white }]}>
        <SearchField
          value={query.text}
          onChange={(text) => onQuery(typed(query, text))}
          placeholder={t(words.search)}
        />
        <Chips
          scrolls
          options={categories.map((value) => ({ value }))}
          value={query.category}
          onChange={(category) => onQuery({ ...query, category })}
        />
      </View>
      <View style={layout.fill}>{body()}</View>
    </View>
  );
}

function TableItem({
  scheme,
  caption,
  onPress,
}: {
  scheme: ListedScheme;
  caption: string;
  onPress: () => void;
}) {
  const { Fonts } = useTheme();
  const nav = scheme.MfNav?.Nav;
  return (
    <Press
      label={schemeName(scheme) || caption}
      onPress={onPress}
      style={[cards.card, cards.padded, styles.item]}
    >
      <SchemeLine FundCode={scheme.FundCode} name={scheme.PrefName} below={scheme.SufName}>
        {nav ? (
          <View>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Fonts.right]}>
              {writeAmount(nav, { fixed: 2 })}
            </Text>
            <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.right]}>{caption}</Text>
          </View>
        ) : null}
      </SchemeLine>
    </Press>
  );
}

const styles = StyleSheet.create({
  band: { gap: 8, paddingHorizontal: 12, paddingVertical: 10 },
  item: { marginHorizontal: 12, marginBottom: 8 },
});

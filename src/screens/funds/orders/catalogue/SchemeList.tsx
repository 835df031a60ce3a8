import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { List } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { Loaded } from '@/components/ui/Loaded';
import { SearchField } from '@/components/ui/SearchField';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf, useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';

import { schemeName } from '../../shared/figures';
import { layout } from '../../shared/layout';
import type { OrderScheme } from '../../shared/orders/input';
import { SchemeLine } from '../../shared/SchemeLine';
import { GETMFUSCHEME, MFRECFUNDS } from '../../shared/schemes/documents';
import { useWorded } from '../../shared/useWorded';
import { where } from '../queries';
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
  const worded = useWorded();
  const recommends = query.category === RECOMMENDED;
  const advice = useRead(MFRECFUNDS, where(), { skip: !recommends });
  const list = usePagedList(GETMFUSCHEME, {
    filters: {
      Conditions: buildConditions(query),
      Args: { Nav: true },
      Sort: [{ Field: 'PlanName', Order: 'asc' }],
    },
    ready: !recommends,
  });
  const rows: readonly ListedScheme[] = recommends
    ? advice.rows.map(({ Id, MfuScheme, Nav }) => ({
        ...MfuScheme,
        Id: MfuScheme?.Id ?? Id,
        MfNav: { Nav: Nav?.Navs?.[0] },
      }))
    : list.rows;

  return (
    <View style={layout.fill}>
      <View style={[styles.band, { backgroundColor: Colors.white }]}>
        <View style={styles.search}>
          <SearchField
            value={query.text}
            onChange={(text) => onQuery(typed(query, text))}
            placeholder={t(words.search)}
          />
        </View>
        <Chips
          options={worded(categories.map((value) => ({ value })))}
          value={query.category}
          onChange={(category) => onQuery({ ...query, category })}
          style={styles.chips}
        />
      </View>
      <View style={layout.fill}>
        <Loaded
          block
          read={recommends ? advice : readingOf(list)}
          empty={recommends ? words.noneRecommended : words.noneFound}
        >
          <List<ListedScheme>
            // Each selection starts at its top.
            key={JSON.stringify(query)}
            {...(!recommends && list.listProps)}
            data={rows}
            keyExtractor={({ Id }) => Id}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={layout.list}
            ListFooterComponent={<ListFoot list={list} />}
            renderItem={({ item }) => (
              <TableItem scheme={item} caption={t(words.nav)} onPress={() => onChoose(item)} />
            )}
          />
        </Loaded>
      </View>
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
    <Card label={schemeName(scheme) || caption} onPress={onPress} style={styles.item}>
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
    </Card>
  );
}

const styles = StyleSheet.create({
  band: { gap: 8, paddingVertical: 10 },
  search: { marginHorizontal: 16 },
  chips: { paddingHorizontal: 16 },
  item: { marginHorizontal: 16, marginBottom: 8 },
});

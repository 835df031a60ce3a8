import { memo, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { List, type ListRef, type ListRenderItemInfo } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { Press } from '@/components/ui/Press';
import { SearchField } from '@/components/ui/SearchField';
import { termOf } from '@/graphql/filters';
import { useDebounced } from '@/hooks/useDebounced';
import { usePagedList } from '@/hooks/usePagedList';
import { isKnown, readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { alpha, Animated, GREEN, Icon, INK, MUTED, NAVY, popIn } from '@/theme/workspace';
import { writeNumber } from '@/utils/amounts';
import { initialsOf } from '@/utils/avatar';
import { joined } from '@/utils/string';

import type { PageProps } from '../frame/stacks';
import { useWorkspace } from '../frame/useWorkspace';
import { Absent } from '../shared/Absent';
import { Chip } from '../shared/Chip';
import { Gradient, GradientAvatar, gradientOfId } from '../shared/Gradient';
import { GLASS, HAZE, HeaderButton } from '../shared/PageHeader';
import { BAR_ROOM, card, page, rowIn, SLATE } from '../shared/styles';
import { PRODUCT_FILTERS, type ProductFilter } from '../shared/tiles';
import { filtersOf, isFresh, passes, productOf, tagsOf, toCustomer, type Selection } from './customer';
import { MY_CUSTOMERS_QUERY, type CustomerRow } from './documents';

const PINK = palette.pink700;

export default function CustomerListPage({ route: { params } }: PageProps<'CustomersHome'>) {
  const { Fonts } = useTheme();
  const [typed, setTyped] = useState('');
  const term = useDebounced(termOf(typed), 350);
  const [selection, setSelection] = useState<Selection>({
    product: productOf(params.initialFilter),
    crossSell: params.crossSell,
  });
  const { product, crossSell } = selection;
  const list = usePagedList(MY_CUSTOMERS_QUERY, {
    filters: filtersOf(term, selection),
    keys: ['User.Id'],
    pageSize: 50,
    reloadOnFocus: true,
  });
  const shown = useMemo(
    () => list.rows.filter((row) => passes(toCustomer(row), product)),
    [list.rows, product],
  );
  const known = isKnown(readingOf(list));

  const view = useRef<ListRef<CustomerRow>>(null);
  const search = (text: string) => {
    setTyped(text);
    view.current?.scrollToOffset({ offset: 0, animated: false });
  };

  return (
    <View style={page}>
      <Header total={known ? writeNumber(list.count) : '—'} />
      <View style={styles.search}>
        <SearchField value={typed} onChange={search} placeholder="Search by name or mobile…" />
      </View>
      <List
        {...list.listProps}
        ref={view}
        data={shown}
        renderItem={drawRow}
        ListHeaderComponent={
          <>
            <Chips
              chosen={crossSell ? undefined : product}
              onChoose={(key) => setSelection({ product: key })}
            />
            {crossSell ? (
              <Text style={[Fonts.tiny, Fonts.fw500, styles.crossSell]}>
                Cross-sell · customers without {crossSell} insurance — tap a filter chip to exit
              </Text>
            ) : null}
            {known && (
              <Text style={[Fonts.tiny, Fonts.fw500, styles.results]}>
                {shown.length} {shown.length === 1 ? 'result' : 'results'}
              </Text>
            )}
          </>
        }
        ListEmptyComponent={
          <Absent
            read={readingOf(list)}
            icon="search"
            title="No customers found"
            text="Try a different search or filter"
          />
        }
        ListFooterComponent={<ListFoot list={list} />}
        contentContainerStyle={styles.list}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
      />
    </View>
  );
}

function Header({ total }: { total: string }) {
  const { Colors, Fonts } = useTheme();
  const { back } = useWorkspace();
  return (
    <Gradient style={styles.header}>
      <HeaderButton icon="arrow-left" label="Back" onPress={back} />
      <View style={styles.fill}>
        <Text role="heading" style={[Fonts.lsmall, Fonts.fw700, Fonts.white]}>
          My Customers
        </Text>
        <Text style={[Fonts.microB, { color: HAZE }]}>Manage and view your customers</Text>
      </View>
      <View accessible aria-label={`${total} Customers`} style={styles.total}>
        <View style={styles.line}>
          <Icon name="users" size={13} color={Colors.white} />
          <Text style={[Fonts.ssmall, Fonts.fw700, Fonts.white]}>{total}</Text>
        </View>
        <Text style={[Fonts.microB, { color: HAZE }]}>Customers</Text>
      </View>
    </Gradient>
  );
}

function Chips({ chosen, onChoose }: { chosen?: ProductFilter; onChoose: (key: ProductFilter) => void }) {
  const { Colors, Fonts } = useTheme();
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.chips}
    >
      {PRODUCT_FILTERS.map(({ key, label, icon, color }, index) => {
        const isOn = key === chosen;
        const ink = isOn ? Colors.white : SLATE;
        const ground = isOn
          ? { backgroundColor: color, borderColor: color }
          : { backgroundColor: Colors.white };
        return (
          <Animated.View key={key} entering={popIn(index)}>
            <Press role="radio" label={label} checked={isOn} onPress={() => onChoose(key)}>
              <View style={[styles.line, styles.chip, ground]}>
                <Icon name={icon} size={13} color={ink} />
                <Text style={[Fonts.tiny, Fonts.fw600, { color: ink }]}>{label}</Text>
              </View>
            </Press>
          </Animated.View>
        );
      })}
    </ScrollView>
  );
}

const CustomerCard = memo(function CustomerCard({ row }: { row: CustomerRow }) {
  const { Fonts } = useTheme();
  const { open } = useWorkspace();
  const customer = toCustomer(row);
  const { id, name, mobile } = customer;
  const fresh = isFresh(customer);
  const tags = fresh ? ['Fresh Customer'] : tagsOf(customer);
  return (
    <Press
      label={joined(', ', name, mobile, ...tags)}
      onPress={() => open(fresh ? 'FreshCustomer' : 'CustomerDetail', { customer })}
      style={[card, styles.card]}
    >
      <View style={styles.person}>
        <GradientAvatar initials={initialsOf(name)} colors={gradientOfId(id)} radius={14} />
        <View style={styles.fill}>
          <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, { color: INK }]}>
            {name}
          </Text>
          {mobile ? (
            <View style={styles.line}>
              <Icon name="phone" size={11} color={MUTED} />
              <Text numberOfLines={1} style={[Fonts.tiny, { color: SLATE }]}>
                {mobile}
              </Text>
            </View>
          ) : null}
        </View>
        <Icon name="chevron-right" size={18} color={MUTED} />
      </View>
      <View style={[styles.line, styles.tags]}>
        {tags.map((tag) => (
          <Chip key={tag} text={tag} color={fresh ? GREEN : NAVY} />
        ))}
      </View>
    </Press>
  );
});

/** The same one at every letter of the search, or all rows would be drawn again. */
const drawRow = ({ item, index }: ListRenderItemInfo<CustomerRow>) => (
  <Animated.View entering={rowIn(index, 120)} style={styles.place}>
    <CustomerCard row={item} />
  </Animated.View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, paddingRight: 16 },
  total: {
    alignItems: 'center',
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 14,
    backgroundColor: GLASS,
  },
  search: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 4 },
  list: { paddingBottom: BAR_ROOM },
  chips: { gap: 6, paddingHorizontal: 16 },
  chip: {
    height: 34,
    paddingHorizontal: 10,
    borderRadius: 17,
    borderWidth: 1,
    borderColor: alpha(INK, 0.12),
  },
  crossSell: {
    marginHorizontal: 16,
    marginVertical: 4,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
    overflow: 'hidden',
    color: PINK,
    backgroundColor: alpha(PINK, 0.08),
  },
  results: { paddingHorizontal: 18, paddingVertical: 2, color: SLATE },
  place: { paddingHorizontal: 16, paddingVertical: 5 },
  card: { padding: 12, paddingBottom: 9, gap: 9 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  tags: { paddingTop: 8, borderTopWidth: 1, borderColor: alpha(INK, 0.06) },
});

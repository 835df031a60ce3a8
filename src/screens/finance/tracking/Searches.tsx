import FontAwesome from '@expo/vector-icons/FontAwesome';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { PagedList } from '@/components/ui/PagedList';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { under } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { MYLEADS } from '@/screens/leads/shared/finance/documents';
import { getType } from '@/screens/leads/shared/product';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { getMomentDate } from '@/utils/dates';

import type { FinanceLead } from '../shared/documents';
import { isSettled } from './resume';
import { RowButton } from './RowButton';

const renderItem = ({ item, index }: { item: FinanceLead; index: number }) => (
  <Search lead={item} index={index} />
);

/** The user's enquiries, from which a loan or a card leads back to its offers. */
export default function Searches() {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const list = usePagedList(MYLEADS, {
    filters: { Hierarchy: under('ReferrerId'), Sort: [{ Field: 'CreatedAt', Order: 'desc' }] },
    pageSize: 10,
    fetchPolicy: 'no-cache',
  });

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.primary }]}>
      <ScreenHeader headerName="My Searches" Color="transparent" />
      <View style={[styles.panel, { backgroundColor: Colors.white }]}>
        <PagedList
          list={list}
          onEndReachedThreshold={0.5}
          renderItem={renderItem}
          contentContainerStyle={styles.list}
          ListEmptyComponent={<EmptyState message={t('You have no searches')} />}
        />
      </View>
    </View>
  );
}

const grounds = ['#FFF0E6', '#ECECFF', '#EBFBFD', '#FAF4FF'];
const inks = ['#D7A17D', '#A0A0DE', '#9EC8CE', '#C6A9DE'];

function Search({ lead, index }: { lead: FinanceLead; index: number }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const { Id, Finance } = lead;
  const product = getType(lead);
  const settled = isSettled(lead);
  const toOffers = Finance?.Loan
    ? () => nav.navigate('PersonalProvider', { Id, type: Finance.Loan?.SubType, settled })
    : Finance?.CreditCard
      ? () => nav.navigate('ProductList', { Id, type: 'CreditCard', settled })
      : undefined;

  return (
    <View style={[styles.row, { borderColor: Colors.shadowmediumblue }]}>
      <View style={[styles.badge, { backgroundColor: grounds[index % 4] }]}>
        <FontAwesome
          name={product === 'Credit Card' ? 'credit-card' : 'power-off'}
          size={24}
          color={inks[index % 4]}
        />
      </View>
      <View style={Layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t(term(product))}</Text>
        <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>
          {getMomentDate(lead.CreatedAt, 'MMM Do, hh:mm a')}
        </Text>
      </View>
      <RowButton text="Continue" about={t(term(product))} strong={Boolean(toOffers)} onPress={toOffers} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    justifyContent: 'center',
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    overflow: 'hidden',
  },
  list: { paddingTop: 6, paddingBottom: 24 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
  },
  badge: { alignItems: 'center', justifyContent: 'center', width: 60, height: 60, borderRadius: 30 },
});

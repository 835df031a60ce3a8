import dayjs from 'dayjs';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { FilterComp } from '@/components/forms/filterPanel/FilterComp';
import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { EmptyState } from '@/components/ui/EmptyState';
import { List } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { LoadError } from '@/components/ui/LoadError';
import { Skeleton } from '@/components/ui/Skeleton';
import { SkeletonGroup } from '@/components/ui/SkeletonGroup';
import type { RowOf } from '@/graphql/builder';
import { MYCONTACTS, PRODUCTTYPES } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';

type Contact = RowOf<ResultOf<typeof MYCONTACTS>>;

const now = new Date();
const earliest = dayjs(now).subtract(600, 'day').toDate();
const fields: PanelField<Contact>[] = [
  {
    type: 'DateRange',
    name: 'CreatedAt',
    label: 'Select Date',
    minDate: earliest,
    defaultValue: { startDate: earliest, endDate: now },
  },
  {
    type: 'Select',
    name: 'EmploymentType',
    label: 'EmploymentType',
    icon: 'briefcase-outline',
    options: ['Salaried', 'Self Employed'].map((value) => ({ label: value, value })),
  },
  {
    type: 'AsyncSelect',
    name: 'ProductType',
    filName: 'ProfessionType',
    label: 'Product Type',
    query: PRODUCTTYPES,
    itemKey: 'Name',
    display: ['Name', 'Vertical'],
  },
  { type: 'Sort', name: 'Sort', label: 'Sort' },
];
const sortArr = [
  { label: 'Name', value: 'FullName' },
  { label: 'Newest', value: 'CreatedAt' },
];

const Row = memo(function Row({ contact }: { contact: Contact }) {
  const { Fonts } = useTheme();
  return (
    <View style={styles.row}>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{contact.FullName}</Text>
      <Text style={[Fonts.tiny, Fonts.textblue]}>{`${contact.Mobile} · ${contact.EmploymentType}`}</Text>
    </View>
  );
});
const renderItem = ({ item }: { item: Contact }) => <Row contact={item} />;

/** A filtered, sorted and paged list of the server's. */
export function FilterPage() {
  const { filters, ready, panel } = useFilters(fields, { persistName: 'galleryFilter', sortArr });
  return (
    <View style={styles.fill}>
      <FilterComp {...panel} />
      <Contacts filters={filters} ready={ready} />
    </View>
  );
}

function Contacts(options: Pick<ReturnType<typeof useFilters>, 'filters' | 'ready'>) {
  const { t } = useTranslation();
  const list = usePagedList(MYCONTACTS, options);
  if (list.loading) {
    return (
      <SkeletonGroup numberOfItems={8} direction="column">
        <Skeleton w="100%" h={56} bR={12} mY={6} />
      </SkeletonGroup>
    );
  }
  if (!list.rows.length) {
    return list.error ? (
      <LoadError onRetry={list.retry} />
    ) : (
      <EmptyState message={t('Nothing here yet')} des={t('Please_check_back_later')} />
    );
  }
  return <List {...list.listProps} renderItem={renderItem} ListFooterComponent={<ListFoot list={list} />} />;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { padding: 14, gap: 2, borderBottomWidth: 1, borderColor: '#EEF1F6' },
});

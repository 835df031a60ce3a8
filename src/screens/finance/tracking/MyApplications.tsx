import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Loaded } from '@/components/ui/Loaded';
import { PagedList } from '@/components/ui/PagedList';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { under } from '@/graphql/filters';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import { fields } from '@/screens/leads/shared/fields';
import { Filter } from '@/screens/leads/shared/Filter';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import type { Routes, ScreenProps } from '@/utils/navigation';

import { useScore } from '../shared/useScore';
import { Application } from './Application';
import { MYLEADS } from './documents';

/** What the user has applied for, newest first. It shares its filter with "My Leads". */
export default function MyApplications({ route: { params } }: ScreenProps<'MyApplications'>) {
  return <Applications key={params?.refreshKey} opened={params} />;
}

function Applications({ opened }: { opened: Routes['MyApplications'] }) {
  const { Colors, Layout } = useTheme();
  const role = useMe()?.Role;
  // Only the opening decides whether the kept filter counts.
  const [resetFilter] = useState(Boolean(opened?.resetFilter));
  const { filters, ready, panel } = useFilters(fields, {
    persistName: resetFilter ? undefined : 'leadFilter',
  });
  const { score, loading: scoring } = useScore(role === 'User');
  const list = usePagedList(MYLEADS, {
    filters: {
      Conditions: filters.Conditions,
      Hierarchy: under('ReferrerId'),
      Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
    },
    pageSize: 10,
    ready,
    reloadOnFocus: true,
  });

  const read = readingOf(list);
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName="My_Application" />
      <View>
        <Filter {...panel} resetFilter={resetFilter} />
      </View>
      <View style={[Layout.fill, Layout.justifyContentCenter]}>
        <Loaded
          read={read.state === 'content' && scoring ? { ...read, state: 'loading' } : read}
          empty="No applications found"
        >
          <PagedList
            list={list}
            onEndReachedThreshold={0.5}
            renderItem={({ item }) => <Application l={item} role={role} creditScore={score} />}
            contentContainerStyle={styles.list}
          />
        </Loaded>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ list: { paddingTop: 6, paddingBottom: 24 } });

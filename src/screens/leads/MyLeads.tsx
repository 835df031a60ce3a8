import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useFilters } from '@/components/forms/filterPanel/useFilters';
import { Footer } from '@/components/shell/Footer';
import { Button } from '@/components/ui/Button';
import { EmptyState } from '@/components/ui/EmptyState';
import { Loaded } from '@/components/ui/Loaded';
import { PagedList } from '@/components/ui/PagedList';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { under, type Condition } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { LeadCard } from './LeadCard';
import { MYLEADS } from './shared/documents';
import { fields } from './shared/fields';
import { Filter } from './shared/Filter';
import type { LeadRoot } from './shared/selections';
import { useUnderway } from './shared/useChange';
import { UPDATEMYLEAD } from './shared/view/documents';

const menuItems = [{ label: 'Real\nEstate', icon: 'location-outline', screen: 'RealEstate' } as const];

type Props = Pick<ScreenProps<'MyLeads'>, 'route'> & { root?: LeadRoot };

/** The leads of the user and of everybody below, newest first. */
export default function Leads(props: Props) {
  const { refreshKey, resetFilter } = props.route.params ?? {};
  // Only whoever asks for it begins without a filter: all others find the one that was left here.
  const [begun, setBegun] = useState(refreshKey);
  if (resetFilter && begun !== refreshKey) setBegun(refreshKey);
  return <Page key={begun} {...props} />;
}

function Page({ route: { params }, root = 'MyLeads' }: Props) {
  const { Colors } = useTheme();
  const [resetFilter] = useState(params?.resetFilter);
  const { filters, ready, panel } = useFilters(fields, {
    persistName: resetFilter ? undefined : 'leadFilter',
  });
  return (
    <View style={styles.screen}>
      <ScreenHeader headerName="My_Leads" />
      <View style={{ backgroundColor: Colors.white }}>
        <Filter {...panel} resetFilter={resetFilter} />
      </View>
      <LeadsScroll key={params?.refreshKey} conditions={filters.Conditions} ready={ready} root={root} />
    </View>
  );
}

/** The same screen for the leads of the finance products. */
export const FinLeads = (props: Omit<Props, 'root'>) => <Leads {...props} root="FinLeads" />;

type ListProps = { conditions?: Condition[]; ready: boolean; root: LeadRoot };

function LeadsScroll({ conditions, ready, root }: ListProps) {
  const nav = useNav();
  const asChosen = useUnderway(UPDATEMYLEAD);
  // Both lists answer alike.
  const list = usePagedList(MYLEADS(root as 'MyLeads'), {
    filters: {
      Conditions: conditions,
      Hierarchy: under('OwnerId', 'ReferrerId', 'TcallerId'),
      Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
    },
    ready,
  });

  return (
    <Loaded read={readingOf(list)} empty={<NoLeads />}>
      <PagedList
        list={list}
        onEndReachedThreshold={2}
        renderItem={({ item }) => <LeadCard lead={asChosen(item)} />}
        contentContainerStyle={styles.list}
      />
      <Footer navigation={nav} footerTabs={false} addButtonText="Add Lead" menuItems={menuItems} />
    </Loaded>
  );
}

function NoLeads() {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  return (
    <View style={styles.empty}>
      <EmptyState
        message={t('No leads found')}
        des={t('Change filters or search for something else Or add new to get started')}
      />
      <Button
        text={`+  ${t('Add Lead')}`}
        label={t('Add Lead')}
        onClick={() => nav.reset('CommonDashboard')}
        containerStyle={[styles.add, { backgroundColor: Colors.altprimary }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // The last card can be scrolled out from under the round button.
  list: { paddingTop: 12, paddingBottom: 96 },
  empty: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 24,
    paddingBottom: 96,
  },
  add: { borderRadius: 40, paddingHorizontal: 16 },
});

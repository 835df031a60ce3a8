import { useApolloClient } from '@apollo/client/react';
import { useCallback, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button } from '@/components/ui/Button';
import { EmptyState } from '@/components/ui/EmptyState';
import { PagedList } from '@/components/ui/PagedList';
import { under, type Condition } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { useOnReturn } from '@/hooks/useOnReturn';
import { usePagedList } from '@/hooks/usePagedList';
import { useUnderway } from '@/screens/leads/shared/useChange';
import { useTheme } from '@/theme';

import { MYFOLLOWUPS, personOf, type ListedFollowup } from '../shared/documents';
import { UPDATEMYFOLLOWUP } from '../view/documents';
import { TableItem } from './TableItem';
import { useCustomers } from './useCustomers';

const Hierarchy = under('OwnerId');

/**
 * Reloads a follow-up when the user comes back from it: the list shows what became of it, where it stands. The list
 * tells by the returned function which one it opens.
 */
function useReloadOpened() {
  const client = useApolloClient();
  const selectedId = useRef<string>(undefined);
  useOnReturn(async () => {
    const Id = selectedId.current;
    if (!Id) return;
    const variables = { Filters: { Conditions: [`Id,=,${Id}` as const], Hierarchy } };
    const { data } = await client.query({ query: MYFOLLOWUPS, variables, fetchPolicy: 'network-only' });
    // After a failure the next return tries again.
    if (data?.MyFollowups?.Followups?.length && selectedId.current === Id) selectedId.current = undefined;
  });
  return useCallback((id: string) => {
    selectedId.current = id;
  }, []);
}

export function FollowUpsScroll({ conditions }: { conditions?: Condition[] }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const nav = useNav();
  const remember = useReloadOpened();
  const list = usePagedList(MYFOLLOWUPS, {
    filters: { Conditions: conditions, Hierarchy, Sort: [{ Field: 'CreatedAt', Order: 'asc' }] },
  });
  const customers = useCustomers(list.rows);
  const asChosen = useUnderway(UPDATEMYFOLLOWUP);

  const open = useCallback(
    (followup: ListedFollowup) => {
      remember(followup.Id);
      nav.navigate('FollowupView', { Id: followup.Id, Lead: followup });
    },
    [nav, remember],
  );

  const none = (
    <View style={styles.nothing}>
      <EmptyState
        message={t('No followups found')}
        des={t('Change filters or search for something else Or add new to get started')}
      />
      <Button
        text="+  Add FollowUp"
        onClick={() => nav.navigate('MyLeads')}
        containerStyle={[styles.round, { backgroundColor: Colors.altprimary }]}
      />
    </View>
  );
  return (
    <PagedList
      list={list}
      extraData={customers}
      renderItem={({ item }) => {
        const { Lead } = item;
        const customer = Lead?.Contact ?? customers.get(Lead?.ContactId ?? '');
        const contact = customer ?? personOf(item);
        return (
          <TableItem
            followup={asChosen(item)}
            name={contact?.FullName ?? ''}
            mobile={contact?.Mobile ?? ''}
            open={open}
          />
        );
      }}
      contentContainerStyle={{ ...styles.list, paddingBottom: bottom || 16 }}
      ListEmptyComponent={none}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: 16, paddingTop: 8 },
  nothing: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  round: { borderRadius: 40, paddingHorizontal: 16 },
});

import { useQuery } from '@apollo/client/react';

import { useMe } from '@/utils/me';

import { MYMFUSER } from '../shared/accounts/documents';
import { MYMF_DAY_CHANGES, MYMFAUM, MYMFFOLIO } from '../shared/folios/documents';
import type { InvestorInput } from '../shared/folios/input';
import { useRefresh } from '@/hooks/useRefresh';
import { folioHolderOf, queryInputOf } from './inputs';
import { dayChangeOf } from './summaryFigures';

/** Whose holdings an input means, and their total. The signed-in user's own are found by way of the AUM list. */
export function useHoldings(given: InvestorInput | undefined) {
  const me = useMe();
  const inp = given ?? {};
  const { Date: day, Search, SearchType, UserId, transaction: row } = inp;
  const isOwn = !row && SearchType === 'dash';

  const aum = useQuery(MYMFAUM, {
    variables: { Input: { Date: day, LiveFoliosOnly: true, Search, SearchType, UserId } },
    skip: !isOwn,
  });
  const ownRow = aum.data?.MyMfAum?.MyMfTxnsOutput?.MfTransactions?.[0];
  const input: InvestorInput = isOwn
    ? { Date: day, LiveFoliosOnly: true, Search: ownRow?.MfUser?.Id, SearchType: 'user', Type: 'liveFolios' }
    : queryInputOf(inp);
  const asksFolios = isOwn ? Boolean(input.Search) : Boolean(given);
  const folios = useQuery(MYMFFOLIO, { variables: { Input: input }, skip: !asksFolios });

  // These are the signed-in user's own: they say nothing about anybody else's day.
  const asksChanges = isOwn && Boolean(day);
  const changes = useQuery(MYMF_DAY_CHANGES, {
    variables: { Input: { Date: day } },
    fetchPolicy: 'cache-first',
    skip: !asksChanges,
  });

  const known = row?.MfUser ?? ownRow?.MfUser;
  const record = useQuery(MYMFUSER, {
    variables: { Filters: { Conditions: [`Id,=,${Search}`] } },
    fetchPolicy: 'cache-first',
    skip: Boolean(known) || SearchType !== 'user' || !Search,
  });
  const investor = known ?? record.data?.MyMfUser;
  const { FullName, Pan } = investor ?? folioHolderOf(inp);
  const total = folios.data?.MyMfFolio?.Total;

  const refresh = useRefresh(() =>
    Promise.all(
      [asksFolios && folios.refetch(), isOwn && aum.refetch(), asksChanges && changes.refetch()].map(
        async (asked) => asked,
      ),
    ),
  );

  return {
    ...refresh,
    isOwn,
    input,
    loading: (isOwn && !aum.data && !aum.error) || (asksFolios && !folios.data && !folios.error),
    error: folios.error ?? (ownRow ? undefined : aum.error),
    total,
    count: folios.data?.MyMfFolio?.MfTransactions?.length ?? 0,
    dayChange: dayChangeOf(row, total, ownRow, changes.data?.MyMfDayChanges?.My),
    name: FullName ?? (isOwn ? me?.FullName : undefined),
    pan: Pan,
    // A row's `folioUserId` falls back to the head of its group, whose picture is not this investor's.
    userId: isOwn ? me?.Id : investor ? investor.UserId : (UserId ?? inp.folioUserId),
  };
}

export type Holdings = ReturnType<typeof useHoldings>;

import { isKnown, useRead } from '@/hooks/useRead';
import { useMe } from '@/utils/me';

import { MYMFUSER } from '../shared/accounts/documents';
import { MYMF_DAY_CHANGES, MYMFAUM, MYMFFOLIO } from '../shared/folios/documents';
import type { InvestorInput } from '../shared/folios/input';
import { folioHolderOf, queryInputOf } from './inputs';
import { dayChangeOf } from './summaryFigures';

/** Whose holdings an input means, and their total. The signed-in user's own are found by way of the AUM list. */
export function useHoldings(given: InvestorInput | undefined) {
  const me = useMe();
  const inp = given ?? {};
  const { Date: day, Search, SearchType, UserId, transaction: row } = inp;
  const isOwn = !row && SearchType === 'dash';

  const aum = useRead(
    MYMFAUM,
    { Input: { Date: day, LiveFoliosOnly: true, Search, SearchType, UserId } },
    { skip: !isOwn },
  );
  const [ownRow] = aum.rows;
  const input: InvestorInput = isOwn
    ? { Date: day, LiveFoliosOnly: true, Search: ownRow?.MfUser?.Id, SearchType: 'user', Type: 'liveFolios' }
    : queryInputOf(inp);
  const folios = useRead(MYMFFOLIO, { Input: input }, { skip: isOwn ? !input.Search : !given });

  // These are the signed-in user's own: they say nothing about anybody else's day.
  const changes = useRead(
    MYMF_DAY_CHANGES,
    { Input: { Date: day } },
    { fetchPolicy: 'cache-first', skip: !isOwn || !day },
  );

  const known = row?.MfUser ?? ownRow?.MfUser;
  const record = useRead(
    MYMFUSER,
    { Filters: { Conditions: [`Id,=,${Search}`] } },
    { fetchPolicy: 'cache-first', skip: Boolean(known) || SearchType !== 'user' || !Search },
  );
  const investor = known ?? record.answer;
  const { FullName, Pan } = investor ?? folioHolderOf(inp);
  const total = folios.answer?.Total;
  const { state } = isKnown(aum) ? folios : aum;

  return {
    read: {
      state: state === 'content' && !total ? 'empty' : state,
      reload: () => Promise.all([aum, folios, changes].map(({ reload }) => reload())),
    } as const,
    isOwn,
    input,
    total,
    count: folios.rows.length,
    dayChange: dayChangeOf(row, total, ownRow, changes.answer?.My),
    name: FullName ?? (isOwn ? me?.FullName : undefined),
    pan: Pan,
    // A row's `folioUserId` falls back to the head of its group, whose picture is not this investor's.
    userId: isOwn ? me?.Id : investor ? investor.UserId : (UserId ?? inp.folioUserId),
  };
}

export type Holdings = ReturnType<typeof useHoldings>;

import { useApolloClient } from '@apollo/client/react';

import type { Filters } from '@/graphql/filters';
import { isSince, readRows } from '@/graphql/readRows';
import { isKnown, useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useMe } from '@/utils/me';

import { ofMyCompanies } from '../../shared/documents';
import { INSERTPAYOUT, PAYOUTS, UPDATEPAYOUT } from '../documents';
import type { PayoutInput } from './input';

const newestFirst: Filters = { Hierarchy: ofMyCompanies, Sort: [{ Field: 'CreatedAt', Order: 'desc' }] };

/** `save` answers whether the payout is stored; if not, the user has been told. */
export function usePayoutSave(payoutId: string | undefined) {
  const client = useApolloClient();
  const myId = useMe()?.Id;
  // Tells an equal payout of before from a new one, whatever the phone's clock says.
  const newest = useRead(
    PAYOUTS,
    { Filters: { ...newestFirst, Limit: 1 } },
    { skip: !!payoutId, fetchPolicy: 'no-cache', silent: true },
  );

  async function find(sent: PayoutInput, before: unknown) {
    const isNew = (CreatedAt: string | null) =>
      typeof before === 'string' ? (CreatedAt ?? '') > before : isSince(CreatedAt, before);
    const rows = await readRows(client, PAYOUTS, {
      ...newestFirst,
      Conditions: [
        sent.UserId ? `UserId,=,${sent.UserId}` : `CompanyVendorId,=,${sent.CompanyVendorId}`,
        'and',
        `date(PayoutDate),=,${sent.PayoutDate}`,
      ],
    });
    return rows?.filter(
      ({ CompanyId, NetAmount, CreatedBy, CreatedAt }) =>
        CompanyId === sent.CompanyId &&
        NetAmount === sent.NetAmount &&
        CreatedBy?.Id === myId &&
        isNew(CreatedAt),
    );
  }

  const [update, updating] = useSave(UPDATEPAYOUT);
  const [insert, inserting] = useSave(INSERTPAYOUT, {
    subject: () => 'payout',
    note: () => (isKnown(newest) ? (newest.rows[0]?.CreatedAt ?? '') : Date.now()),
    find: ({ Input }, before) => find(Input as PayoutInput, before),
    correct: ({ Id }, { Input }) => update({ Input: { ...(Input as PayoutInput), Id } }),
  });

  const save = async (input: PayoutInput, deciders: object) => {
    const sent = payoutId
      ? update({ Input: { ...input, Id: payoutId } })
      : insert({ Input: { ...input, ...deciders } });
    return (await sent).ok;
  };

  return { save, saving: inserting || updating };
}

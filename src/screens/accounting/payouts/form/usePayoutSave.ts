import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';

import type { Filters } from '@/graphql/filters';
import { readRows } from '@/graphql/readRows';
import { useSave } from '@/hooks/useSave';
import { useMe } from '@/utils/me';
import { equals } from '@/utils/string';

import { ofMyCompanies } from '../../shared/documents';
import { complain, STILL_IN_DOUBT } from '../../shared/saving';
import { useRows } from '../../shared/useRows';
import { INSERTPAYOUT, PAYOUTS, UPDATEPAYOUT } from '../documents';
import type { PayoutInput } from './input';

const newestFirst: Filters = { Hierarchy: ofMyCompanies, Sort: [{ Field: 'CreatedAt', Order: 'desc' }] };

/**
 * `save` answers whether the payout is stored; if not, the user has been told. A new payout whose answer was lost may
 * stand after all: then the next save changes that one and adds no second.
 */
export function usePayoutSave(payoutId: string | undefined) {
  const client = useApolloClient();
  const myId = useMe()?.Id;
  const [insert] = useSave(INSERTPAYOUT);
  const [update] = useSave(UPDATEPAYOUT);
  const [saving, setSaving] = useState(false);
  const doubted = useRef<PayoutInput>(undefined);
  // Tells an equal payout of before from this one, whatever the phone's clock says.
  const [newest] = useRows(
    PAYOUTS,
    { ...newestFirst, Limit: 1 },
    { skip: !!payoutId, fetchPolicy: 'no-cache' },
  ).rows;

  /** Nothing when the server cannot be asked. */
  async function find(sent: PayoutInput) {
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
        (CreatedAt ?? '') > (newest?.CreatedAt ?? ''),
    );
  }

  async function store(input: PayoutInput, deciders: object) {
    const found = doubted.current ? await find(doubted.current) : [];
    if (!found) {
      complain(STILL_IN_DOUBT);
      return false;
    }
    if (found.length && equals(doubted.current, input)) return true;
    const Id = payoutId ?? found[0]?.Id;
    if (Id) return (await update({ Input: { ...input, Id } })).ok;
    const outcome = await insert({ Input: { ...input, ...deciders } });
    if (outcome.ok || !outcome.unanswered) return outcome.ok;
    doubted.current = input;
    return Boolean((await find(input))?.length);
  }

  function save(input: PayoutInput, deciders: object) {
    setSaving(true);
    return store(input, deciders).finally(() => setSaving(false));
  }

  return { save, saving };
}

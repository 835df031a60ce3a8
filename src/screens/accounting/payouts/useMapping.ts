import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';

import type { RowOf } from '@/graphql/builder';
import { readRows } from '@/graphql/readRows';
import type { ResultOf } from '@/graphql/tada';
import { storedIn, verdictOn } from '@/graphql/trace';
import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';

import type { MY_BANK_LEDGERS } from '../shared/documents';
import { money } from '../shared/figures';
import { complain } from '../shared/saving';
import { MAP_PAYOUT_TO_BANK, PAYOUT_BANK_MAPPINGS, PAYOUTS, RECALCULATE_PAYOUT_BALANCE } from './documents';
import { mappedNotice } from './mapping';
import { onePayout } from './payout';

export type Debit = RowOf<ResultOf<typeof MY_BANK_LEDGERS>>;

/** `map` answers the notice of a mapping that stands. Without one the user has been told. */
export function useMapping(PayoutId: string) {
  const client = useApolloClient();
  const [busy, setBusy] = useState(false);
  const [recalculate] = useSave(RECALCULATE_PAYOUT_BALANCE, { silent: true });
  const [send] = useSave(MAP_PAYOUT_TO_BANK);

  async function map(debit: Debit, Amount: number) {
    setBusy(true);
    const Input = { PayoutId, BankLedgerId: debit.Id, Amount };
    const mappings = { Filters: { Conditions: [`PayoutId,=,${PayoutId}` as const] } };
    const outcome = await send(
      { Input },
      {
        label: i18n.t('Mapping of {{amount}}', { amount: money(Amount) }),
        find: verdictOn('PayoutBankMapping', storedIn(PAYOUT_BANK_MAPPINGS, mappings, Input)),
      },
    );
    const verdict = outcome.ok ? outcome.data.MapPayoutToBank : undefined;
    if (!verdict?.Success) {
      if (outcome.ok) complain(verdict?.Message || 'Failed to map payment');
      setBusy(false);
      return undefined;
    }
    // It stays busy from here on: the sheet closes next.
    await recalculate({ Input: { PayoutId } });
    const [payout] = (await readRows(client, PAYOUTS, onePayout(PayoutId))) ?? [];
    return mappedNotice(payout);
  }

  return { map, busy };
}

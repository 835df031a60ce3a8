import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';

import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { readRows } from '@/graphql/readRows';
import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';
import { hideMessage } from '@/utils/flash';

import { MY_BANK_LEDGERS, ofMyAccounts } from '../shared/documents';
import { money } from '../shared/figures';
import { complain, STILL_IN_DOUBT } from '../shared/saving';
import { MAP_PAYOUT_TO_BANK, PAYOUTS, RECALCULATE_PAYOUT_BALANCE } from './documents';
import { mappedNotice, paise } from './mapping';
import { onePayout } from './payout';

export type Debit = RowOf<ResultOf<typeof MY_BANK_LEDGERS>>;

/** `map` answers the notice of a mapping that stands. Without one the user has been told. */
export function useMapping(PayoutId: string) {
  const client = useApolloClient();
  const [send] = useSave(MAP_PAYOUT_TO_BANK);
  const [recalculate] = useSave(RECALCULATE_PAYOUT_BALANCE, { silent: true, repeat: true });
  const [busy, setBusy] = useState(false);
  /** The debit of an unanswered mapping, as it was before. */
  const doubted = useRef<{ debit: Debit; Amount: number }>(undefined);

  /** Whether that mapping stands; nothing when the server cannot be asked. */
  async function stands() {
    if (!doubted.current) return false;
    const { debit, Amount } = doubted.current;
    const rows = await readRows(client, MY_BANK_LEDGERS, {
      Conditions: [`Id,=,${debit.Id}`],
      Hierarchy: ofMyAccounts,
    });
    return rows && paise(rows[0]?.MappedAmount) >= paise(debit.MappedAmount) + paise(Amount);
  }

  async function store(debit: Debit, Amount: number) {
    const stood = await stands();
    if (stood === undefined) complain(STILL_IN_DOUBT);
    if (stood !== false) return stood;
    const outcome = await send({ Input: { PayoutId, BankLedgerId: debit.Id, Amount } });
    if (outcome.ok) {
      doubted.current = undefined;
      const verdict = outcome.data.MapPayoutToBank;
      if (!verdict?.Success) complain(verdict?.Message || 'Failed to map payment');
      return verdict?.Success;
    }
    if (!outcome.unanswered) return false;
    doubted.current = { debit, Amount };
    return stands();
  }

  async function map(debit: Debit, amount: number) {
    setBusy(true);
    if (!(await store(debit, amount))) {
      setBusy(false);
      return undefined;
    }
    // It stays busy from here on: the sheet closes next.
    await recalculate({ Input: { PayoutId } });
    const [payout] = (await readRows(client, PAYOUTS, onePayout(PayoutId))) ?? [];
    const earlier = doubted.current;
    if (!earlier) return mappedNotice(payout);
    // The doubt that was flashed is settled.
    hideMessage();
    if (earlier.debit.Id === debit.Id && earlier.Amount === amount) return mappedNotice(payout);
    return mappedNotice(
      payout,
      i18n.t('Your earlier mapping of {{amount}} was saved after all. The new one was not sent.', {
        amount: money(earlier.Amount),
      }),
    );
  }

  return { map, busy, isInDoubt: () => doubted.current !== undefined };
}

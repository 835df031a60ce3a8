import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';

import type { RowOf } from '@/graphql/builder';
import { readRows } from '@/graphql/readRows';
import type { ResultOf } from '@/graphql/tada';
import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';

import { MY_BANK_LEDGERS, ofMyAccounts } from '../shared/documents';
import { money } from '../shared/figures';
import { complain } from '../shared/saving';
import { MAP_PAYOUT_TO_BANK, PAYOUTS, RECALCULATE_PAYOUT_BALANCE } from './documents';
import { mappedNotice, paise } from './mapping';
import { onePayout } from './payout';

export type Debit = RowOf<ResultOf<typeof MY_BANK_LEDGERS>>;

/** `map` answers the notice of a mapping that stands. Without one the user has been told. */
export function useMapping(PayoutId: string) {
  const client = useApolloClient();
  const [busy, setBusy] = useState(false);
  const chosen = useRef<Debit>(undefined);
  /** What there is to say of an earlier mapping, where that one stands and the new one was not sent. */
  const earlier = useRef<string>(undefined);
  const [recalculate] = useSave(RECALCULATE_PAYOUT_BALANCE, { silent: true, repeat: true });
  const [send] = useSave(MAP_PAYOUT_TO_BANK, {
    subject: () => PayoutId,
    note: () => chosen.current?.MappedAmount ?? 0,
    find: async ({ Input: { BankLedgerId, Amount } }, mappedBefore) => {
      const rows = await readRows(client, MY_BANK_LEDGERS, {
        Conditions: [`Id,=,${BankLedgerId}`],
        Hierarchy: ofMyAccounts,
      });
      const Message = i18n.t(
        'Your earlier mapping of {{amount}} was saved after all. The new one was not sent.',
        { amount: money(Amount) },
      );
      return rows
        ?.filter(({ MappedAmount }) => paise(MappedAmount) >= paise(mappedBefore as number) + paise(Amount))
        .map(() => ({ Success: true, Message, PayoutBankMapping: null }));
    },
    correct: ({ Message }) => {
      earlier.current = Message ?? undefined;
      return Promise.resolve({ ok: true, data: undefined });
    },
  });

  async function map(debit: Debit, Amount: number) {
    setBusy(true);
    chosen.current = debit;
    earlier.current = undefined;
    const outcome = await send({ Input: { PayoutId, BankLedgerId: debit.Id, Amount } });
    const verdict = outcome.ok ? outcome.data.MapPayoutToBank : undefined;
    if (!verdict?.Success) {
      if (outcome.ok) complain(verdict?.Message || 'Failed to map payment');
      setBusy(false);
      return undefined;
    }
    // It stays busy from here on: the sheet closes next.
    await recalculate({ Input: { PayoutId } });
    const [payout] = (await readRows(client, PAYOUTS, onePayout(PayoutId))) ?? [];
    return mappedNotice(payout, earlier.current);
  }

  return { map, busy };
}

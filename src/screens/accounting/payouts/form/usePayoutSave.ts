import { changedBy, storedIn } from '@/graphql/trace';
import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';
import { ME } from '@/utils/me';

import { ofMyCompanies } from '../../shared/documents';
import { money } from '../../shared/figures';
import { INSERTPAYOUT, PAYOUTS, UPDATEPAYOUT } from '../documents';
import type { PayoutInput } from './input';

/** A new payout, in the list of those to the same person on that day. */
function traceOf(input: PayoutInput, name: string) {
  const { UserId, CompanyVendorId, CompanyId, PayoutDate, NetAmount } = input;
  const receiver = UserId
    ? (`UserId,=,${UserId}` as const)
    : (`CompanyVendorId,=,${CompanyVendorId}` as const);
  return {
    label: i18n.t('Payout of {{amount}} to {{name}}', { amount: money(NetAmount), name }),
    subject: UserId ?? CompanyVendorId,
    find: storedIn(
      PAYOUTS,
      {
        Filters: {
          Hierarchy: ofMyCompanies,
          Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
          Conditions: [receiver, 'and', `date(PayoutDate),=,${PayoutDate}`],
        },
      },
      { CompanyId, NetAmount, CreatedBy: { Id: ME()?.Id } },
    ),
    correct: changedBy(UPDATEPAYOUT, input),
  };
}

/** `save` answers whether the payout is stored; if not, the user has been told. */
export function usePayoutSave(payoutId: string | undefined) {
  const [update, updating] = useSave(UPDATEPAYOUT);
  const [insert, inserting] = useSave(INSERTPAYOUT);

  const save = async (input: PayoutInput, deciders: object, name: string) => {
    const sent = payoutId
      ? update({ Input: { ...input, Id: payoutId } })
      : insert({ Input: { ...input, ...deciders } }, traceOf(input, name));
    return (await sent).ok;
  };

  return { save, saving: inserting || updating };
}

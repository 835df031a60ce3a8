import { changedBy, storedIn } from '@/graphql/trace';
import { useCorrection, type Corrected } from '@/hooks/useCorrection';
import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';
import { ME } from '@/utils/me';

import { ofMyCompanies } from '../../shared/documents';
import { money } from '../../shared/figures';
import { INSERTPAYOUT, PAYOUTS, UPDATEPAYOUT, type Payout } from '../documents';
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
    // A payout stays with its payee.
    correct: changedBy(UPDATEPAYOUT, input, (found: Payout) =>
      UserId ? found.UserId === UserId : found.CompanyVendorId === CompanyVendorId,
    ),
  };
}

type Given = {
  forms: readonly Corrected[];
  inputOf: () => PayoutInput;
  /** The stored payout that is changed. */
  payout?: Payout;
  readAgain: () => Promise<unknown>;
};

/** `save` answers whether the payout is stored; if not, the user has been told. */
export function usePayoutSave({ forms, inputOf, payout, readAgain }: Given) {
  const [update, updating] = useCorrection(UPDATEPAYOUT, {
    forms,
    readAgain: payout && readAgain,
    variables: () => ({ Input: { ...inputOf(), Id: payout?.Id } }),
    // A change puts it up for approval again, whatever was decided meanwhile.
    besides: { Status: payout?.ApprovalStatus === false ? '' : payout?.Status },
  });
  const [insert, inserting] = useSave(INSERTPAYOUT);

  const save = async (deciders: object, name: string) => {
    const input = inputOf();
    const sent = payout ? update() : insert({ Input: { ...input, ...deciders } }, traceOf(input, name));
    return (await sent).ok;
  };

  return { save, saving: inserting || updating };
}

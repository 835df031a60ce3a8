import { refuse, spell } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { leadOf } from './leads';

const emiOf = (amount: number, yearlyRate: number, years: number) => {
  const rate = yearlyRate / 1200;
  return Math.round((amount * rate) / (1 - (1 + rate) ** (-12 * years)));
};

/** By what is left of the income after all instalments, in times the least income that the lender takes. */
const ratingOf = (times: number) => (times >= 2 ? 'Excellent' : times >= 1.4 ? 'Good' : 'Fair');

function refuseNegative(figures: Record<string, unknown>) {
  for (const [name, value] of Object.entries(figures))
    if (Number(value) < 0) refuse('ERR_INVALID_VALUE', `This figure cannot be negative (${spell(name)})`);
}

export default function finance({ db, list, mutation, record, save }: Api) {
  record('Loan', {
    check: ({ RequestedAmt, ExistingEMI, Tenure }) => refuseNegative({ RequestedAmt, ExistingEMI, Tenure }),
  });
  record('MutualFund', { readOnly: ['MutualDocs'], check: ({ Amount }) => refuseNegative({ Amount }) });
  record('CreditFix', {
    check({ PaymentStatus }, call, old) {
      const unchanged =
        PaymentStatus === undefined || PaymentStatus === (old ? old.PaymentStatus : 'Pending');
      if (call.isCustomer && !unchanged) refuse('ERR_PERMISSION');
    },
  });
  mutation('UpdateMyBond', ({ Input }, call) => save('Bonds', Input, call));

  /** An income that nobody has asked for yet rules no offer out. */
  function applicantOf(LeadId: unknown, call: Call) {
    const { Id, ContactId } = leadOf(db, LeadId, call);
    const income = db.get('Contact', ContactId)?.MonthlyIncome;
    const qualifies = ({ MinMonIncome }: { MinMonIncome?: number | null }) =>
      !income || income >= (MinMonIncome ?? 0);
    return { loan: db.get('Loan', Id), income, qualifies };
  }

  list('MyLoanProducts', 'LoanProduct', {
    rows(call, { LeadId }) {
      const { loan, income, qualifies } = applicantOf(LeadId, call);
      const Amount = loan?.RequestedAmt || 300_000;
      return db
        .all('LoanProduct')
        .filter(qualifies)
        .map((offer) => {
          const CusTenure = loan?.Tenure || offer.CusTenure || 3;
          const Emi = emiOf(Amount, offer.IntRateMin ?? 12, CusTenure);
          const left = (income ?? 0) - (loan?.ExistingEMI ?? 0) - Emi;
          const SuccRate = income ? ratingOf(left / (offer.MinMonIncome || 1)) : null;
          return { ...offer, Amount, CusTenure, Emi, SuccRate };
        });
    },
  });
  record('LoanProduct', { fields: { Product: ({ Name, Institution }) => ({ Name, Institution }) } });

  list('MyCreditCardProducts', 'CreditCardProduct', {
    rows: (call, { LeadId }) => db.all('CreditCardProduct').filter(applicantOf(LeadId, call).qualifies),
  });
}

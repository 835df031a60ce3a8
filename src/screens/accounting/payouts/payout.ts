import type { Filters } from '@/graphql/filters';
import type { Subject } from '@/hooks/useDecision';
import { i18n, term } from '@/translations';
import { joined } from '@/utils/string';

import { ofMyCompanies } from '../shared/documents';
import { accountText, dayText, lineFacts, money } from '../shared/figures';
import type { Payout } from './documents';

export const NOT_PROCESSED = 'Failed to process payout';

export const onePayout = (id: string | null | undefined): Filters => ({
  Conditions: [`Id,=,${id}`],
  Hierarchy: ofMyCompanies,
});

export const payeeOf = ({ CompanyVendor, Employee, User }: Payout) =>
  CompanyVendor?.VendorName || Employee?.FullName || User?.FullName || '-';

/** What an administrator decides about. */
export function subjectOf([payout]: readonly [Payout]): Subject {
  const { CompanyVendor: vendor, Employee: employee, PayoutType } = payout;
  const kyc = employee?.EmployeeKyc;
  const name = payeeOf(payout);
  const account = vendor
    ? [vendor.BankAccountNo, vendor.BankIfsc, vendor.UpiId]
    : [kyc?.BankAccNo, kyc?.Ifsc];
  return {
    title: i18n.t('Payout of {{amount}} to {{name}}', { amount: money(payout.NetAmount), name }),
    facts: {
      Payee: joined(', ', name, ...account),
      'Net Amount': money(payout.NetAmount),
      TDS: money(payout.TdsAmount),
      Category: i18n.t(term(payout.Category)),
      'Payout Type': i18n.t(term(PayoutType?.Name)),
      'Payout Date': dayText(payout.PayoutDate),
      'Due Date': dayText(payout.DueDate),
      Company: joined(', ', payout.Company?.CompanyName, accountText(payout.CompanyBankAccount)),
      ...lineFacts(payout.Items),
      Description: payout.Description,
      Notes: payout.Notes,
    },
  };
}

import { plainText } from '@/components/forms/formState/paths';

import { recordSelect } from '../shared/choices';
import { COMPANY_VENDORS, KYC_VERIFIED_USERS, LEDGER_ENTRY_TYPES } from '../shared/documents';
import { INSERTCOMPANYVENDOR, UPDATECOMPANYVENDOR } from './documents';
import { amountField, type Party } from './party';

export const vendor: Party = {
  word: 'Vendor',
  query: COMPANY_VENDORS,
  insert: INSERTCOMPANYVENDOR,
  update: UPDATECOMPANYVENDOR,
  routes: { form: 'CreateVendor', card: (vendorId) => ({ screen: 'VendorDetail', params: { vendorId } }) },
  card: ({ Pan, Email, Phone, BankName, BankAccountNo }) => ({
    lines: [Pan && `PAN: ${plainText(Pan)}`, Email, Phone].map(plainText),
    foot: BankAccountNo ? [BankName, BankAccountNo].map(plainText).join(' - ') : undefined,
  }),
  links: [
    {
      relation: 'User',
      select: {
        ...recordSelect,
        query: KYC_VERIFIED_USERS,
        disp: ['FullName', 'UserName'],
        label: 'Link to User (Optional)',
        title: 'User',
        placeholder: 'Select KYC Verified User',
      },
      hint: 'Link this vendor to an existing user account',
    },
  ],
  terms: {
    title: 'Payment Limits',
    fields: [
      amountField('OneTimeLimit', 'One-time Limit', 'Enter one-time limit'),
      amountField('MonthlyLimit', 'Monthly Limit', 'Enter monthly limit'),
      amountField('YearlyLimit', 'Yearly Limit', 'Enter yearly limit'),
    ],
    links: [
      {
        relation: 'DefaultPurpose',
        select: {
          ...recordSelect,
          query: LEDGER_ENTRY_TYPES,
          disp: 'Name',
          conditions: ['Direction,=,D'],
          label: 'Default Payment Purpose',
          title: 'Payment Purpose',
          placeholder: 'Select default purpose',
        },
      },
    ],
  },
};

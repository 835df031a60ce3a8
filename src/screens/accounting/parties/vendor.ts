import { joined } from '@/utils/string';

import { recordSelect } from '../shared/choices';
import { COMPANY_VENDORS, KYC_VERIFIED_USERS, LEDGER_ENTRY_TYPES } from '../shared/documents';
import { INSERTCOMPANYVENDOR, UPDATECOMPANYVENDOR } from './documents';
import type { Party } from './party';

const limit = (
  name: 'OneTimeLimit' | 'MonthlyLimit' | 'YearlyLimit',
  label: string,
  placeholder: string,
) => ({
  name,
  label,
  placeholder,
  box: { type: 'decimal' as const },
});

export const vendor: Party = {
  word: 'Vendor',
  name: 'VendorName',
  type: 'VendorType',
  query: COMPANY_VENDORS as Party['query'],
  insert: INSERTCOMPANYVENDOR,
  update: UPDATECOMPANYVENDOR,
  routes: { form: 'CreateVendor', card: (vendorId) => ({ screen: 'VendorDetail', params: { vendorId } }) },
  card: ({ Pan, Email, Phone, BankName, BankAccountNo }) => ({
    lines: [Pan && `PAN: ${Pan}`, Email, Phone],
    foot: BankAccountNo ? joined(' - ', BankName, BankAccountNo) : undefined,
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
    amounts: [
      limit('OneTimeLimit', 'One-time Limit', 'Enter one-time limit'),
      limit('MonthlyLimit', 'Monthly Limit', 'Enter monthly limit'),
      limit('YearlyLimit', 'Yearly Limit', 'Enter yearly limit'),
    ],
    links: [
      {
        relation: 'DefaultPurpose',
        select: {
          ...recordSelect,
          query: LEDGER_ENTRY_TYPES,
          disp: 'Name',
          terms: true,
          conditions: ['Direction,=,D'],
          label: 'Default Payment Purpose',
          title: 'Payment Purpose',
          placeholder: 'Select default purpose',
        },
      },
    ],
  },
};

import { joined } from '@/utils/string';

import { COMPANY_CUSTOMERS } from '../shared/documents';
import { INSERTCOMPANYCUSTOMER, UPDATECOMPANYCUSTOMER } from './documents';
import type { Party } from './party';

export const customer: Party = {
  word: 'Customer',
  name: 'CustomerName',
  type: 'CustomerType',
  query: COMPANY_CUSTOMERS as Party['query'],
  insert: INSERTCOMPANYCUSTOMER,
  update: UPDATECOMPANYCUSTOMER,
  routes: {
    form: 'CreateCustomer',
    card: (customerId) => ({ screen: 'CreateCustomer', params: { customerId } }),
  },
  card: ({ Pan, Gstin, Email, Phone, City, State }) => ({
    lines: [
      Pan && `PAN: ${Pan}`,
      Gstin && `GSTIN: ${Gstin}`,
      Email,
      Phone,
      State && joined(', ', City, State),
    ],
  }),
  terms: {
    title: 'Credit Terms',
    amounts: [
      {
        name: 'CreditLimit',
        label: 'Credit Limit',
        placeholder: 'Enter credit limit',
        box: { type: 'decimal' },
      },
      {
        name: 'CreditPeriod',
        label: 'Credit Period (Days)',
        placeholder: 'Enter credit period in days',
        box: { type: 'number' },
      },
    ],
  },
};

import { plainText } from '@/components/forms/formState/paths';

import { COMPANY_CUSTOMERS } from '../shared/documents';
import { readNumber } from '../shared/figures';
import { INSERTCOMPANYCUSTOMER, UPDATECOMPANYCUSTOMER } from './documents';
import { amountField, field, type Party } from './party';

export const customer: Party = {
  word: 'Customer',
  query: COMPANY_CUSTOMERS,
  insert: INSERTCOMPANYCUSTOMER,
  update: UPDATECOMPANYCUSTOMER,
  routes: {
    form: 'CreateCustomer',
    card: (customerId) => ({ screen: 'CreateCustomer', params: { customerId } }),
  },
  card: ({ Pan, Gstin, Email, Phone, City, State }) => ({
    lines: [
      Pan && `PAN: ${plainText(Pan)}`,
      Gstin && `GSTIN: ${plainText(Gstin)}`,
      Email,
      Phone,
      State && [City, State].map(plainText).filter(Boolean).join(', '),
    ].map(plainText),
  }),
  terms: {
    title: 'Credit Terms',
    fields: [
      amountField('CreditLimit', 'Credit Limit', 'Enter credit limit'),
      {
        ...field('CreditPeriod', 'Credit Period (Days)', 'Enter credit period in days', { type: 'number' }),
        read: (text) => Math.trunc(readNumber(text)),
      },
    ],
  },
};

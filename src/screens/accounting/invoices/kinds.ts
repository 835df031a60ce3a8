import { tones } from '../shared/tones';

/** The documents that one record type carries. */
export const documentKinds = [
  { code: 'INV', name: 'Invoice', color: tones.blue },
  { code: 'CRN', name: 'Credit Note', color: tones.coral },
  { code: 'DBN', name: 'Debit Note', color: tones.purple },
];

export const kindOf = ({ DocumentType }: { DocumentType?: string | null }) =>
  documentKinds.find(({ code }) => code === DocumentType) ?? {
    code: 'INV',
    name: 'Invoice',
    color: tones.grey,
  };

type Owed = { DocumentType?: string | null; PaymentStatus?: string | null };

/** Nothing for a credit note: nobody pays it. */
export const paymentStateOf = ({ DocumentType, PaymentStatus }: Owed) =>
  DocumentType === 'CRN' ? undefined : PaymentStatus || 'Unpaid';

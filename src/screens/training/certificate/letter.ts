import { names } from '@/settings';
import { getMomentDate } from '@/utils/dates';

import type { Appointment } from '../exam/documents';

/** The firm's wording of the appointment, with a partner's values set in. */
export function letterOf(record: Pick<Appointment, 'CertificateDate' | 'PosId' | 'Email'>) {
  const date = getMomentDate(record.CertificateDate) ?? '';
  const [code, email] = [record.PosId ?? '', record.Email ?? ''];
  return {
    date,
    reference: `POSP/${getMomentDate(record.CertificateDate, 'MMYYYY') ?? ''}/${code}`,
    subject: `Re: Appointment as Point of Sales Person (POSP) of ${names.broker}`,
    paragraphs: [
      `We refer to your application to act as our Point of Sales Person (POSP). We confirm that you have completed the prescribed training and passed the examination that we conducted on ${date}, as the guidelines on Point of Sales Persons of the Insurance Regulatory and Development Authority of India require.`,
      `We welcome you and appoint you as our POSP to solicit, market and service life and general insurance, health insurance included, for us and on our behalf, on an exclusive basis, with effect from ${date} (the date of appointment).`,
      `Your POSP code is ${code}. Please quote it in every dealing with us.`,
      'To work for another insurer or insurance intermediary, you need a fresh letter from that entity and a no-objection certificate from us.',
      'This appointment is bound by our terms and conditions, our code of conduct and our instructions, and by the rules, guidelines, circulars and regulations of the IRDAI.',
      `Please return a signed copy of this letter within seven days of receiving it. By returning it you accept its terms. A copy with the terms and conditions is sent to your e-mail address ${email}.`,
    ],
    closing: `For and on behalf of ${names.broker}:`,
  };
}

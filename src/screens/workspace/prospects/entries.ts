import { birthFromDay, type Birth } from '@/utils/birth';
import { dayFromServer, toDateStr } from '@/utils/dates';
import { ZERO_DAY } from '@/utils/string';

import type { Prospect } from './documents';

export type Referrer = { Id: string; FullName: string | null; Mobile: string | null };

/** What the form of a prospect holds. */
export type Entries = Birth &
  Record<
    | 'name'
    | 'mobile'
    | 'email'
    | 'profession'
    | 'otherProfession'
    | 'income'
    | 'pincode'
    | 'language'
    | 'leadSource',
    string
  > & { products: string[]; referredBy?: Referrer };

export const REFERRAL = 'Referral';

export const digitsOf = (text: string): string => text.replace(/\D/g, '');

function birthdayOf(prospect?: Prospect) {
  const day = dayFromServer(prospect?.DoB);
  return day && day.getFullYear() > 1900 ? day : undefined;
}

/** The list's record carries no language, source or products: those begin empty in an edit too. */
export const entriesOf = (prospect?: Prospect): Entries => ({
  name: prospect?.FullName ?? '',
  mobile: digitsOf(prospect?.Mobile ?? '').slice(-10),
  email: prospect?.Email ?? '',
  ...birthFromDay(birthdayOf(prospect)),
  profession: prospect?.ProfessionType ?? '',
  otherProfession: prospect?.OtherProfession ?? '',
  income: String(prospect?.MonthlyIncome || ''),
  pincode: String(prospect?.Pincode || ''),
  language: '',
  leadSource: '',
  products: [],
});

export const isComplete = ({ name, mobile }: Entries): boolean =>
  name.trim() !== '' && digitsOf(mobile).length === 10;

/** The input of a new prospect, or of the `edited` one. */
export function inputOf(entries: Entries, edited?: Prospect) {
  const { dob, profession, language, leadSource, referredBy, products } = entries;
  const [Email, income, pincode] = [entries.email.trim(), entries.income.trim(), entries.pincode.trim()];
  const OtherProfession = profession === 'Others' ? entries.otherProfession.trim() : '';
  // An update leaves alone what it doesn't name, so what was emptied goes out as the server's zero.
  return {
    FullName: entries.name.trim(),
    Mobile: digitsOf(entries.mobile).slice(-10),
    ...((income || edited?.MonthlyIncome) && {
      MonthlyIncome: Number.parseFloat(income.replace(/[^\d.]/g, '')) || 0,
    }),
    ...((pincode || edited?.Pincode) && { Pincode: Number(/^\d*/.exec(pincode)?.[0]) }),
    ...(dob ? { DoB: toDateStr(dob) } : birthdayOf(edited) && { DoB: ZERO_DAY }),
    ...((profession || edited?.ProfessionType) && { ProfessionType: profession }),
    ...((OtherProfession || edited?.OtherProfession) && { OtherProfession }),
    ...(language && { Language: language }),
    ...(leadSource && { SourceName: leadSource }),
    ...(leadSource === REFERRAL && referredBy && { ReferredById: referredBy.Id }),
    ...((edited || Email) && { Email }),
    ...(edited
      ? { Id: edited.Id }
      : products.length > 0 && { InterestedProducts: products.map((ProductType) => ({ ProductType })) }),
  };
}

import { compactForm, CRORE, LAKH } from '@/utils/amounts';
import { getFistNameFromFullName } from '@/utils/string';

type Maybe<T> = T | null | undefined;

/** The name after "Hello,". */
export const greetingName = (me: Maybe<{ FullName?: Maybe<string>; UserName?: Maybe<string> }>): string =>
  getFistNameFromFullName(me?.FullName || me?.UserName || '') || 'Partner';

/** What a list of commissions pays in all. */
export const totalOf = (commissions: Maybe<readonly { NetAmount?: unknown }[]>): number =>
  (commissions ?? []).reduce((sum, { NetAmount }) => sum + (Number(NetAmount) || 0), 0);

/** Rupees for a card of figures: "₹1.23Cr", "₹1.5L", "₹99,999". */
export const shortRupees = compactForm({
  units: [
    [CRORE, 'Cr', 2],
    [LAKH, 'L', 2],
  ],
  trim: true,
  fullNegatives: true,
});

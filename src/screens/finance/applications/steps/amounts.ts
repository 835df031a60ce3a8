import { loan as ids } from '@/components/forms/automationIds';
import { amountOf, LAKH, spellNumber } from '@/utils/amounts';

type Pick = readonly [lakhs: number, words: string, testID?: string];
type LoanRange = { least: number; most: number; start: number; picks: readonly Pick[] };

const business: LoanRange = {
  least: 2 * LAKH,
  most: 75 * LAKH,
  start: 15 * LAKH,
  picks: [
    [15, 'Fifteen', ids.loanTypeamount15l],
    [30, 'Thirty', ids.loanTypeamount30l],
    [45, 'Forty-five'],
    [60, 'Sixty'],
    [75, 'Seventy-five'],
  ],
};
const usual: LoanRange = {
  least: LAKH,
  most: 40 * LAKH,
  start: 10 * LAKH,
  picks: [
    [1, 'One', ids.loanEnteramount1l],
    [5, 'Five', ids.loanEnteramount5l],
    [10, 'Ten', ids.loanEnteramount10l],
    [20, 'Twenty', ids.loanEnteramount20l],
    [40, 'Forty', ids.loanEnteramount40l],
  ],
};

export const rangeOf = (kind?: string | null) => (kind === 'Business' ? business : usual);

/** The rupees in what was typed, without paise. */
export const rupeesIn = (text: string) => Math.max(0, Math.floor(amountOf(text)));

export function amountInWords(amount: number, { picks }: LoanRange): string {
  const pick = picks.find(([lakhs]) => lakhs * LAKH === amount);
  if (pick) return `${pick[1]} lakh rupees only`;
  // The place of missing tens and units stays blank.
  const words = spellNumber(amount) + (amount % 100 ? '' : ' ');
  return `${amount ? words : 'Zero'} rupees only`;
}

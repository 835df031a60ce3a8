import { loan as ids } from '@/components/forms/automationIds';
import { CRORE, LAKH, THOUSAND } from '@/utils/amounts';

type Pick = readonly [lakhs: number, words: string, testID?: string];
export type LoanRange = { least: number; most: number; start: number; picks: readonly Pick[] };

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

/** The number that the first `most` digits of a text make. */
export const digitsIn = (text: string, most?: number) => Number(text.replace(/\D/g, '').slice(0, most));

const small =
  ' One Two Three Four Five Six Seven Eight Nine Ten Eleven Twelve Thirteen Fourteen Fifteen Sixteen Seventeen Eighteen Nineteen'.split(
    ' ',
  );
const tens = 'Twenty Thirty Forty Fifty Sixty Seventy Eighty Ninety'.split(' ');
const scales = [
  [CRORE, 'Crore'],
  [LAKH, 'Lakh'],
  [THOUSAND, 'Thousand'],
  [100, 'Hundred'],
] as const;

function wordsOf(number: number): string {
  const scale = scales.find(([size]) => number >= size);
  if (scale) return `${wordsOf(Math.floor(number / scale[0]))} ${scale[1]} ${wordsOf(number % scale[0])}`;
  return small[number] ?? `${tens[Math.floor(number / 10) - 2]} ${small[number % 10]}`.trim();
}

export function amountInWords(amount: number, { picks }: LoanRange): string {
  const pick = picks.find(([lakhs]) => lakhs * LAKH === amount);
  return `${pick ? `${pick[1]} lakh` : wordsOf(amount) || 'Zero'} rupees only`;
}

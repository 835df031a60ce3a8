export const THOUSAND = 1_000;
export const LAKH = 100_000;
export const CRORE = 10_000_000;

/** Blanks, and the marks that copied numbers bring along. */
export const unseen = /[\s\u200b-\u200f\u202a-\u202e\u2060-\u2069]/g;

/** Each script of India has its digits at the same places of its block. */
export const plainDigits = (text: string): string =>
  text.replace(/[०-९০-৯੦-੯૦-૯୦-୯௦-௯౦-౯೦-೯൦-൯]/g, (digit) => String((digit.charCodeAt(0) & 127) - 102));

/** By thousands, or as India writes it: "1,234,567" and "12,34,567". */
const GROUPED = /^[+-]?(\d{1,3}(,\d{3})+|\d{1,2}(,\d\d)*,\d{3})(\.\d*)?$/;

/**
 * A number's text without what people write around it: "₹ 1,00,000/-" is "100000", "Rs. 12." is "12.", "7%" is "7".
 * A comma or a blank that groups no thousands stays: "1500,50" is no number.
 */
export function bareNumber(text: string): string {
  const bare = plainDigits(text)
    .replace(/(\d)\s+(?=\d)/g, '$1,')
    .replace(unseen, '')
    .replace(/₹/g, '')
    .replace(/^([+-]?)(?:rs\.?|inr)/i, '$1')
    .replace(/(\/-|%)$/, '');
  return GROUPED.test(bare) ? bare.replaceAll(',', '') : bare;
}

/** The number in what was typed or sent: "1,00,000" is one lakh, "₹12." is 12. What is no number gives nothing. */
export function readAmount(value: unknown): number | undefined {
  if (typeof value === 'number') return Number.isFinite(value) ? value : undefined;
  if (typeof value !== 'string') return undefined;
  const bare = bareNumber(value);
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(bare) ? readAmount(Number(bare)) : undefined;
}

/** The same where a missing amount counts as 0. */
export const amountOf = (value: unknown): number => readAmount(value) ?? 0;

/** A typed amount for what counts in whole numbers: "2500.9" is "2500". What is no number stays as it is. */
export function wholePart(text: string): string {
  const amount = readAmount(text);
  return amount === undefined ? text : String(Math.max(0, Math.trunc(amount)));
}

/** A field's text with its commas set anew after each key. The point and the zeros behind it stay: "1,234.0". */
export function groupTyped(text: string, decimals = 2): string {
  const [whole = '', fraction] = text.replace(/^[^\d.]*[a-z]\.|[^\d.]/gi, '').split('.');
  const grouped = whole.replace(/^0+(?=\d)/, '').replace(/\B(?=(\d\d)*\d{3}$)/g, ',');
  return fraction === undefined || !decimals ? grouped : `${grouped || 0}.${fraction.slice(0, decimals)}`;
}

type AmountOptions = {
  /** Exactly so many digits after the point; 0 gives whole rupees. */
  fixed?: number;
  /** Without `fixed`: at most so many, and no zeros at the end. Two when absent. */
  upTo?: number;
  /** What stands between the sign and the digits: "₹" when absent, "" for a plain number. */
  symbol?: string;
  /** The text for what is no number. Without it, that is written as 0 is. */
  missing?: string;
  /** A plus before an amount above 0. */
  plus?: boolean;
};

/** Rounded by the digits that are written: 1.005 is a little less than that in binary, and still gives 1.01. */
export function roundTo(amount: number, decimals = 2): number {
  const [digits, exponent = 0] = String(Math.abs(amount)).split('e');
  const size = Math.round(Number(`${digits}e${Number(exponent) + decimals}`)) / 10 ** decimals;
  return amount < 0 ? -size : size;
}

/** Grouped by hand: the phone's own formatter takes longer to start than most screens take to be drawn. */
function digitsOf(size: number, least: number, most: number): string {
  const [whole = '', fraction = ''] = roundTo(size, most).toFixed(most).split('.');
  const shown = fraction.replace(/0+$/, '').padEnd(least, '0');
  return whole.replace(/\B(?=(\d\d)*\d{3}$)/g, ',') + (shown && `.${shown}`);
}

/** What rounds to nothing has no sign. */
function signed(amount: number, digits: string, { symbol = '₹', plus }: AmountOptions): string {
  const sign = !/[1-9]/.test(digits) ? '' : amount < 0 ? '-' : plus ? '+' : '';
  return sign + symbol + digits;
}

/** An amount in Indian grouping, its sign first: "-₹12,34,567.5". */
export function writeAmount(value: unknown, options: AmountOptions = {}): string {
  const { fixed, upTo = 2, missing } = options;
  const amount = readAmount(value);
  if (amount === undefined && missing !== undefined) return missing;
  return signed(amount ?? 0, digitsOf(Math.abs(amount ?? 0), fixed ?? 0, fixed ?? upTo), options);
}

/** The same for what is no money: a count, points, an area. */
export const writeNumber = (value: unknown, options?: Omit<AmountOptions, 'symbol'>): string =>
  writeAmount(value, { ...options, symbol: '' });

type CompactForm = Pick<AmountOptions, 'symbol' | 'missing' | 'plus'> & {
  /** The largest first. The unrounded amount picks its unit, so 99,999 may read "100.0K". */
  units: readonly (readonly [size: number, suffix: string, decimals: number])[];
  /** No zeros at the end of a shortened amount: "1.5L", not "1.50L". */
  trim?: boolean;
  /** An amount under the smallest unit: the decimals of its grouped digits, or a writer of its size. */
  below?: Pick<AmountOptions, 'fixed' | 'upTo'> | ((size: number) => string);
  /** Amounts under 0 are written out in full. */
  fullNegatives?: boolean;
};

/** The writer of one short form: `compactForm({ units: [[CRORE, ' Cr', 2], [LAKH, ' L', 2]], below: { fixed: 0 } })`. */
export const compactForm =
  (form: CompactForm) =>
  (value: unknown): string => {
    const { units, trim, below, fullNegatives, missing } = form;
    if (missing !== undefined && readAmount(value) === undefined) return missing;
    const amount = amountOf(value);
    const size = Math.abs(amount);
    const unit = units.find(([from]) => (fullNegatives ? amount : size) >= from);
    if (!unit) {
      const digits = typeof below === 'function' ? below(size) : writeNumber(size, below);
      return signed(amount, digits, form);
    }
    const [from, suffix, decimals] = unit;
    const digits = (size / from).toFixed(decimals);
    return signed(amount, trim ? String(Number(digits)) : digits, form) + suffix;
  };

const ONES =
  ' One Two Three Four Five Six Seven Eight Nine Ten Eleven Twelve Thirteen Fourteen Fifteen Sixteen Seventeen Eighteen Nineteen'.split(
    ' ',
  );
const TENS = 'Twenty Thirty Forty Fifty Sixty Seventy Eighty Ninety'.split(' ');
const SCALES = [
  [CRORE, 'Crore'],
  [LAKH, 'Lakh'],
  [THOUSAND, 'Thousand'],
  [100, 'Hundred'],
] as const;

/** A whole number in the words of India: "Ten Lakh Five Thousand". Zero has none. */
export function spellNumber(whole: number): string {
  if (whole < 20) return ONES[whole] ?? '';
  const unit = SCALES.find(([size]) => whole >= size);
  const words = unit
    ? `${spellNumber(Math.floor(whole / unit[0]))} ${unit[1]} ${spellNumber(whole % unit[0])}`
    : `${TENS[Math.floor(whole / 10) - 2]} ${spellNumber(whole % 10)}`;
  return words.trim();
}

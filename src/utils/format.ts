const LAKH = 100_000;
const CRORE = 10_000_000;

const formatters = new Map<string, Intl.NumberFormat>();

/** Formatters are dear on phones, and a list asks for the same one in every row. */
function write(value: number, options: Intl.NumberFormatOptions): string {
  const key = JSON.stringify(options);
  let formatter = formatters.get(key);
  if (!formatter) formatters.set(key, (formatter = new Intl.NumberFormat('en-IN', options)));
  return formatter.format(value);
}

const rupees = {
  style: 'currency',
  currency: 'INR',
  minimumFractionDigits: 0,
  maximumFractionDigits: 2,
} as const;

/** Rupees as people say them: "₹2.5 Cr", "₹1.5 Lakh", "₹99,999". Takes the text of an amount as well. */
export function formatINRCurrency(value: number | string): string {
  const amount = Number(value) || 0;
  if (amount >= CRORE) return `${write(amount / CRORE, { ...rupees, notation: 'compact' })} Cr`;
  if (amount >= LAKH) return `${write(amount / LAKH, { ...rupees, notation: 'compact' })} Lakh`;
  return write(amount, rupees);
}

type Fixed = { /** Exactly so many digits after the point; without it none to two. */ fixed?: number };

const digits = ({ fixed }: Fixed = {}) => ({
  minimumFractionDigits: fixed || 0,
  maximumFractionDigits: fixed || 2,
});

const isMissing = (value: number | null | undefined): value is null | undefined =>
  value === null || value === undefined || Number.isNaN(value);

/** "₹12,34,567.89"; a missing amount is "0". */
export const formatCurrency = (value: number | null | undefined, options?: Fixed): string =>
  isMissing(value) ? '0' : write(value, { style: 'currency', currency: 'INR', ...digits(options) });

/** The plain number in Indian grouping; the per cent sign is the caller's. */
export const formatPercent = (value: number | null | undefined, options?: Fixed): string =>
  isMissing(value) ? '0' : write(value, digits(options));

/** "1 hour, 2 minutes, 5 seconds". */
export function secondsToString(seconds: number | string): string {
  const total = Math.floor(Number(seconds)) || 0;
  const parts = [
    [Math.floor(total / 3600), 'hour'],
    [Math.floor((total % 3600) / 60), 'minute'],
    [total % 60, 'second'],
  ] as const;
  const written = parts
    .filter(([count]) => count > 0)
    .map(([count, unit]) => `${count} ${unit}${count === 1 ? '' : 's'}`);
  return written.join(', ') || '0 seconds';
}

export function secondsToTime(seconds: number): { h: number; m: number; s: number } {
  return { h: Math.floor(seconds / 3600), m: Math.floor((seconds % 3600) / 60), s: Math.ceil(seconds % 60) };
}

/** "HH:MM:SS". */
export function secondsToTimeStr(seconds: number): string {
  const { h, m, s } = secondsToTime(Math.ceil(seconds));
  return [h, m, s].map((part) => String(part).padStart(2, '0')).join(':');
}

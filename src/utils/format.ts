import { compactForm, CRORE, LAKH, writeAmount, writeNumber } from './amounts';

/** Rupees as people say them: "₹2.5 Cr", "₹1.5 Lakh", "₹99,999". Takes the text of an amount as well. */
export const formatINRCurrency = compactForm({
  units: [
    [CRORE, ' Cr', 2],
    [LAKH, ' Lakh', 2],
  ],
  trim: true,
  fullNegatives: true,
});

type Fixed = {
  /** Exactly so many digits after the point; without it, or with 0, none to two. */ fixed?: number;
};

/** "₹12,34,567.89"; a missing amount is "0". */
export const formatCurrency = (value: number | null | undefined, options?: Fixed): string =>
  writeAmount(value, { fixed: options?.fixed || undefined, missing: '0' });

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

// No screen uses what follows.

/** The plain number in Indian grouping; the per cent sign is the caller's. */
export const formatPercent = (value: number | null | undefined, options?: Fixed): string =>
  writeNumber(value, { fixed: options?.fixed || undefined, missing: '0' });

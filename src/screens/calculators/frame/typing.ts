import { amountOf, groupTyped } from '@/utils/amounts';

import type { NumberInput } from './description';

/** Digits and one point, no leading zeros, two decimals at most. A point at the end stays, to be typed on from. */
function formatDecimalInput(text: string): string {
  const cleaned = text.replace(/[^\d.]/g, '').replace(/^0+(?=\d)/, '');
  const [whole, fraction] = cleaned.split('.');
  return fraction === undefined ? cleaned : `${whole}.${fraction.slice(0, 2)}`;
}

/** The text that an input holds after this was typed into its box. */
export function readTyped(text: string, { max, cap = max, decimals, lenient }: NumberInput): string {
  if (!decimals)
    return String(Math.max(0, Math.min(cap, Number.parseInt(text.replaceAll(',', ''), 10) || 0)));
  const cleaned = formatDecimalInput(text);
  if (lenient && /^(\d{0,2}\.)?$/.test(cleaned)) return cleaned;
  return amountOf(cleaned) > cap ? String(cap) : cleaned || '0';
}

export const boxText = (held: string, { unit, plain }: NumberInput): string =>
  unit === '₹' && !plain ? groupTyped(held) : held;

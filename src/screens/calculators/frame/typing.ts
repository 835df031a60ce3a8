import { amountOf } from '@/utils/amounts';

import type { NumberInput } from './description';

/** The text that an input holds after this was typed into its box: no less than 0, and no more than its cap. */
export function readTyped(text: string, { max, cap = max, decimals, lenient }: NumberInput): string {
  if (lenient && !text) return '';
  const typed = Math.min(cap, Math.max(0, amountOf(text)));
  return String(decimals ? Math.floor(typed * 100 + 1e-6) / 100 : Math.floor(typed));
}

import { palette } from '@/theme/palette';
import { i18n } from '@/translations';
import { amountOf, writeAmount } from '@/utils/amounts';

export const rupees = (amount: unknown): string => writeAmount(amount, { fixed: 0 });

export const wholePercent = (percent: unknown): string => `${amountOf(percent).toFixed(0)}%`;

/** Five months are "0 yr". */
export const yearsLabel = (months: unknown): string => `${Math.round(amountOf(months) / 12)} ${i18n.t('yr')}`;

export const horizonLabel = (months: number): string =>
  months >= 12 ? yearsLabel(months) : `${Math.round(months)} ${i18n.t('mo')}`;

/** What is no number, or below 0, counts as 0. */
export const typedAmount = (text: string): number => Math.max(0, amountOf(text));

/** From the calmest to the boldest. */
export const RISK_COLORS = [palette.green600, palette.blue600, palette.amber600, palette.red600] as const;

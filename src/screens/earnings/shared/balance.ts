import dayjs from 'dayjs';
import type { TFunction } from 'i18next';

import { writeNumber } from '@/utils/amounts';
import { knownDate } from '@/utils/dates';

/** Points without their unit: "1,23,456.8". */
export const balanceText = (points: unknown): string => writeNumber(points, { upTo: 1 });

/** "as of Mar 2025"; empty for a balance without a date. */
export function asOfLine(date: unknown, t: TFunction): string {
  const known = knownDate(date);
  return known ? t('as of {{month}}', { month: dayjs(known).format('MMM YYYY') }) : '';
}

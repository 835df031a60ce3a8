import type { TFunction } from 'i18next';

import { daysLeft } from '@/utils/daysLeft';

const ORANGE = 'orange';
const RED = 'red';

/** How an issued policy stands, in the words and the colour of its chip. */
export function policyState(
  expiry: unknown,
  active: string,
  t: TFunction,
  now = Date.now(),
): { policyStatus: string; bgColor: string } {
  const days = daysLeft(expiry, now);
  if (days === undefined || days > 90) return { policyStatus: t('Active'), bgColor: active };
  if (days > 30) return { policyStatus: t('Expires Soon'), bgColor: ORANGE };
  if (days > 0) return { policyStatus: t('Expires in {{days}} days', { days }), bgColor: ORANGE };
  return { policyStatus: t('Expired {{days}} days ago', { days: Math.abs(days) }), bgColor: RED };
}

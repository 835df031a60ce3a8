import { daysLeft } from '@/utils/daysLeft';

const ORANGE = 'orange';
const RED = 'red';

/** How an issued policy stands, in the words and the colour of its chip. */
export function policyState(
  expiry: unknown,
  active: string,
  now = Date.now(),
): { policyStatus: string; bgColor: string } {
  const days = daysLeft(expiry, now);
  if (days === undefined || days > 90) return { policyStatus: 'Active', bgColor: active };
  if (days > 30) return { policyStatus: 'Expires Soon', bgColor: ORANGE };
  if (days > 0) return { policyStatus: `Expires in ${days} days`, bgColor: ORANGE };
  return { policyStatus: `Expired ${-days + 0} days ago`, bgColor: RED };
}

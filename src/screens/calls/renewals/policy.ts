import { under } from '@/graphql/filters';
import { palette } from '@/theme/palette';
import { DefaultVariables } from '@/theme/variables';
import { amountOf } from '@/utils/amounts';
import { toDate } from '@/utils/dates';

const { Colors } = DefaultVariables;
const DAY = 86_400_000;

/** The policies of leads that the user or anybody below works on. */
export const myPolicies = under('Lead.OwnerId', 'Lead.ReferrerId', 'Lead.TcallerId');

/** Whole days until a policy ends: one that ended some hours ago still counts 0. */
export function expiryOf(expiry: unknown, now = Date.now()): { days: number; color: string } | undefined {
  const date = toDate(expiry);
  if (!date) return undefined;
  // Without the zero's sign.
  const days = Math.trunc((date.getTime() - now) / DAY) + 0;
  if (days <= 15) return { days, color: Colors.error };
  if (days <= 30) return { days, color: Colors.warning };
  return { days, color: days <= 60 ? Colors.primary : Colors.secondary };
}

type Amount = number | null | undefined;

export const premiumOf = (policy: { Premium?: Amount; TpPremium?: Amount; OdPremium?: Amount }): number =>
  amountOf(policy.Premium) || amountOf(policy.TpPremium) + amountOf(policy.OdPremium);

const strips = [
  { statuses: ['Policy Issued', 'Completed', 'Approved'], ink: palette.emerald500, ground: '#c3fae8' },
  { statuses: ['Not Interested', 'Cancelled', 'Could Not Process'], ink: palette.red500, ground: '#f6baba' },
  { statuses: ['Payment Link Sent', 'Payout Approval'], ink: palette.amber500, ground: '#ffe7bf' },
];

/** The colours in which a renewal lead's status stands. */
export const stripOf = (status: string): { ink: string; ground: string } =>
  strips.find(({ statuses }) => statuses.includes(status)) ?? { ink: Colors.primary, ground: '#d0dff9' };

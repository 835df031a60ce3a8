import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';
import type { ResultOf } from '@/graphql/tada';
import { i18n } from '@/translations';
import { writeAmount } from '@/utils/amounts';
import type { Me } from '@/utils/me';
import { isIdNull } from '@/utils/string';

import type { ALL_PLOTS_FOR_MAP } from '../shared/documents';

export type Plot = NonNullable<NonNullable<ResultOf<typeof ALL_PLOTS_FOR_MAP>['Plots']>['Plots']>[number];

export type Answers = { RealEstateProjectId: string; ProjectName: string; selectedPlots: Plot[] };
export type BookingStep = StepProps<Answers, undefined>;

export const rupees = (amount: number | null | undefined): string =>
  amount ? writeAmount(amount, { symbol: '₹\u202F' }) : '—';

export const plotsSelected = (number: number): string =>
  i18n.t(number === 1 ? '{{number}} plot selected' : '{{number}} plots selected', { number });

/** The first three projects, or all whose name begins with the search. */
export function projectsFor<Project extends { ProjectName?: string | null }>(
  projects: readonly Project[],
  search: string,
): Project[] {
  const start = search.trim().toLowerCase();
  if (!start) return projects.slice(0, 3);
  return projects.filter(({ ProjectName }) => ProjectName?.toLowerCase().startsWith(start));
}

type Referred = Pick<Me, 'RequiresReferralApproval' | 'ReferrerId' | 'ReferralStatus'> | null;

const NO_REFERRER = 'A referral is required to book plots. Please contact your referrer.';
const notApproved = (me: Referred) =>
  me?.ReferralStatus === 'Rejected'
    ? 'Your referral has rejected your account. You cannot book plots.'
    : 'Your referral has not approved your account yet.';

/** Why this user may not book; nothing for one who may. */
export function referralStop(me: Referred): string | undefined {
  if (!me?.RequiresReferralApproval) return undefined;
  if (isIdNull(me.ReferrerId)) return NO_REFERRER;
  return me.ReferralStatus === 'Approved' ? undefined : notApproved(me);
}

/** The same words for a refusal of the server. */
export function referralRefusal(message: string, me: Referred): string | undefined {
  if (message.includes('ERR_REFERRAL_REQUIRED')) return NO_REFERRER;
  return message.includes('ERR_REFERRAL_NOT_APPROVED') ? notApproved(me) : undefined;
}

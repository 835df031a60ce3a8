import type { Me } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

type Navigator = 'signedOut' | 'notRegistered' | 'signedIn';

const belowPartners = new Set(['User', 'Consumer', 'Employee']);

/** Which of the three navigators a session gets. A token without a user record yet opens the app. */
export function chooseNavigator({ token, me }: { token?: string | null; me?: Me | null }): Navigator {
  if (!token) return 'signedOut';
  const role = me?.Role ?? '';
  const belowPartner = !!me?.Id && (belowPartners.has(role) || !isRoleGreaterOrEqual(role, 'POS'));
  return belowPartner && !me.RequiresReferralApproval ? 'notRegistered' : 'signedIn';
}

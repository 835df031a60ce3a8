import { ME, type Me } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';

const minutesInDay = 24 * 60;
const pastKyc = new Set(['Active', 'Quiz', 'Course']);
export const insurance = [
  'Car',
  'Bike',
  'Commercial',
  'Life',
  'Health',
  'TermInsurance',
  'TravelInsurance',
  'OtherInsurance',
];
const always = new Set([
  'CanReg',
  'CanStatus',
  'ePayEezz',
  'Sip',
  'Purchase',
  'Switch',
  'Stp',
  'Redeem',
  'Swp',
  'SCancellation',
]);

/** What is left of the day that a new account waits for its test, as "HH:MM"; nothing once it is over. */
export function GetBalHours(me = ME()): string | undefined {
  const apart = Math.abs(Date.now() - new Date(me?.CreatedAt ?? 0).getTime());
  const left = minutesInDay - Math.floor(apart / 60_000 + 0.5);
  if (left <= 0) return undefined;
  return [Math.floor(left / 60), left % 60].map((part) => String(part).padStart(2, '0')).join(':');
}

/** How far a partner has come, as the next step names it. */
export const stageOf = (me: Me | null | undefined) =>
  pastKyc.has(me?.Status ?? '') ? me?.PosInsurance?.Status : me?.Status;

/** Whether the signed-in partner has come far enough for a feature. */
export function IsEligible(feature: string): boolean {
  const me = ME();
  const insured = me?.PosInsurance?.Status ?? '';
  const known = pastKyc.has(me?.Status ?? '');
  if (always.has(feature)) return true;
  if (insurance.includes(feature)) return known && insured === 'Active';
  switch (feature) {
    case 'Terms':
      return !!me?.PosInsurance?.TermsAgreed;
    case 'Training':
      return known && pastKyc.has(insured);
    case 'Quiz':
      return known && (insured === 'Active' || insured === 'Quiz') && !GetBalHours();
    case 'Loan':
    case 'CreditFix':
    case 'CreditCard':
      return known || me?.Status === 'Kyc';
    case 'MutualFund':
      return known;
    default:
      return false;
  }
}

type WithRole = { Role?: string | null } | null | undefined;

/** Who may approve in the accounting screens. */
export const canApprove = (user: WithRole): boolean =>
  !!user?.Role && isRoleGreaterOrEqual(user.Role, 'Admin');

/** Who may enter the accounting screens. */
export const hasAccountsAccess = (user: WithRole): boolean => user?.Role === 'Accountant' || canApprove(user);

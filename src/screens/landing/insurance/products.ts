import { IsEligible } from '@/components/shell/eligibility';
import type { Nav } from '@/hooks/useNav';
import { devConfig } from '@/settings';
import type { RouteName } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

type Role = string | null | undefined;

/** For each type of product: what a partner must be cleared for, his wizard, and the customer's. */
const ways = {
  'Life Insurance': ['Life', 'Lifeform', 'UserLife'],
  'Pvt Car': ['Car', 'Motor', 'UserMotor'],
  'Two Wheeler': ['Bike', 'Motor', 'UserMotor'],
  Commercial: ['Commercial', 'Commercial', 'UserCommercial'],
  Health: ['Health', 'Healthform', 'UserHealth'],
  Term: ['TermInsurance', 'Termform', 'UserTerm'],
  Travel: ['OtherInsurance', 'Travelform', 'UserTravel'],
  Other: ['OtherInsurance', 'Othersform', 'UserOthers'],
  GroupTermLife: ['Life', 'GroupTermLifeform', 'GroupTermLifeform'],
} satisfies Record<string, [feature: string, partner: RouteName, customer: RouteName]>;

export type InsuranceType = keyof typeof ways;

/** Of the object store. */
export const pictures = 'dashboard/insurance';

/** What keeps the signed-in user from selling a product: "Terms", its feature, or nothing. Customers always pass. */
export function obstacleTo(type: InsuranceType, role: Role): string | undefined {
  if (!isRoleGreaterOrEqual(role, 'POS')) return undefined;
  if (!IsEligible('Terms')) return 'Terms';
  const [feature] = ways[type];
  return devConfig.environment === 'development' || IsEligible(feature) ? undefined : feature;
}

/** Opens the wizard of a product. One that the table lacks opens nothing. */
export function navigateToInsurance(type: string, role: Role, navigation: Pick<Nav, 'navigate'>) {
  if (!Object.hasOwn(ways, type)) return;
  const [, partner, customer] = ways[type as InsuranceType];
  // Some wizards read one spelling, some the other.
  navigation.navigate(isRoleGreaterOrEqual(role, 'POS') ? partner : customer, { Type: type, type });
}

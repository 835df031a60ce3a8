import type { Nav } from '@/hooks/useNav';
import type { RouteName } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

const applications: Record<string, Extract<RouteName, `Applications${string}`>> = {
  Loan: 'ApplicationsLoanDetails',
  CreditFix: 'ApplicationsLoanDetails',
  CreditCard: 'ApplicationsCCDetails',
  'Mutual Fund': 'ApplicationsMFDetails',
  Insurance: 'ApplicationsINSDetails',
};

/** Opens what follows a lead: partners see the lead itself, customers their application. */
export function toView(
  productType: string | undefined,
  subType: string | undefined,
  role: string | undefined,
  Id: string,
  navigation: Pick<Nav, 'navigate'>,
  RequestedAmt?: number,
): void {
  const application = productType && Object.hasOwn(applications, productType) && applications[productType];
  if (isRoleGreaterOrEqual(role, 'POS')) {
    const params = { Id, productType, prevScreen: 'Personal' };
    navigation.navigate('LeadView', params);
  } else if (productType === 'Loan' && subType === 'Personal') {
    navigation.navigate('LoanOffers', { itemId: Id, type: subType, productType, RequestedAmt });
  } else if (application) {
    navigation.navigate(application, { Id });
  } else {
    // The kept filter might hide it.
    navigation.navigate('MyApplications', { resetFilter: true, refreshKey: Date.now() });
  }
}

import type { Nav } from '@/hooks/useNav';
import { isRoleGreaterOrEqual } from '@/utils/roles';

const applications: Record<string, string> = {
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
  if (isRoleGreaterOrEqual(role, 'POS')) {
    const params = { Id, productType, prevScreen: 'Personal' };
    navigation.navigate('LeadView', params);
  } else if (productType === 'Loan' && subType === 'Personal') {
    navigation.navigate('LoanOffers', { itemId: Id, type: subType, productType, RequestedAmt });
  } else if (productType !== undefined && Object.hasOwn(applications, productType)) {
    navigation.navigate(applications[productType] ?? '', { Id });
  } else {
    navigation.navigate('MyApplications', {});
  }
}

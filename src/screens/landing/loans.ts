import { loan as ids } from '@/components/forms/automationIds';
import type { Nav } from '@/hooks/useNav';
import type { Offer } from '@/screens/home/shared/OffersSlider';
import type { MaterialIconName } from '@/theme/icons';
import { isRoleGreaterOrEqual } from '@/utils/roles';

type LoanType = 'Personal' | 'Home' | 'Business' | 'Property';

type LoanTile = {
  /** Looked up in the translations. */
  label: string;
  icon: MaterialIconName;
  type: LoanType;
  testID: string;
};

export const loanTiles: LoanTile[] = [
  { label: 'Personal', icon: 'account', type: 'Personal', testID: ids.loanPersonalLoan },
  { label: 'House', icon: 'home', type: 'Home', testID: ids.loanHouseLoan },
  { label: 'Business', icon: 'briefcase-variant', type: 'Business', testID: ids.loanBusinessLoan },
  { label: 'Property', icon: 'file-document', type: 'Property', testID: ids.loanPropertyLoan },
];

/** Starts an application: partners apply for a customer, customers for themselves. */
export const openLoan = (nav: Pick<Nav, 'navigate'>, role: string | undefined, type: LoanType) =>
  nav.navigate(isRoleGreaterOrEqual(role, 'POS') ? 'Loan' : 'UserLoan', { type });

export function loanOffers(nav: Pick<Nav, 'navigate'>, role: string | undefined): Offer[] {
  const open = (type: LoanType) => () => openLoan(nav, role, type);
  return [
    {
      id: 1,
      title: 'Quick Loan Offers,',
      desc: 'Apply With No Extra Fees!',
      image: 'personalloan.png',
      onPress: open('Personal'),
    },
    {
      id: 2,
      title: 'Find Best \nHome Loan Deals,',
      desc: 'Compare & Apply Fast!',
      image: 'homeloan.png',
      onPress: open('Home'),
    },
    {
      id: 3,
      title: 'Find the Best \nBusiness Loan Deals,',
      desc: 'Quick & Easy!',
      image: 'businesslona.png',
      onPress: open('Business'),
    },
  ];
}

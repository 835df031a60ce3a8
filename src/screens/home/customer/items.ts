import type { Nav } from '@/hooks/useNav';
import type { PlainRoute } from '@/utils/navigation';

import { footerMenu, scoreRoute } from '../shared/footerMenu';
import type { Offer } from '../shared/OffersSlider';
import type { QuickLink } from './Links';
import type { MenuItem } from './Menu';

type Wishes = {
  nav: Pick<Nav, 'navigate'>;
  /** Cards and the credit score stand where loans would. */
  hideLoan: boolean;
  /** The user has a credit report already. */
  hasReport: boolean;
  showEmi: () => void;
};

/** All that the customers' home offers, and where it leads. */
export function homeItems({ nav, hideLoan, hasReport, showEmi }: Wishes) {
  const to = (route: PlainRoute) => () => nav.navigate(route);
  const score = scoreRoute(hasReport);

  const menu: MenuItem[] = [
    hideLoan
      ? { id: '1', label: 'Credit Score', img: 'cc.png', onPress: to(score) }
      : { id: '1', label: 'Loan', img: 'loan.png', onPress: to('User') },
    { id: '2', label: 'Insurance', img: 'insure.png', onPress: to('Insurance') },
    { id: '3', label: 'Cards', img: 'ccards.png', onPress: to('CreditCardDashboard') },
    { id: '4', label: 'Invest', img: 'invest.png', onPress: to('Investment') },
  ];

  const offers: Offer[] = [
    {
      id: 1,
      title: `Get Instant\n${hideLoan ? 'Credit Card' : 'Personal Loan'} Offers,`,
      desc: 'No Hidden Charges!',
      image: 'personalloan.png',
      onPress: to(hideLoan ? 'CreditCardDashboard' : 'User'),
    },
    {
      id: 2,
      title: 'Get Top\nInsurance Plans Fast',
      desc: 'Clear & Hassle-Free!',
      image: 'insurance.png',
      onPress: to('Insurance'),
    },
    {
      id: 3,
      title: 'Your Wealth\nJourney Begins Here,',
      desc: 'Low Risk, High Clarity.',
      image: 'mutua-funds.png',
      onPress: to('Investment'),
    },
  ];

  const links: QuickLink[] = [
    {
      id: '1',
      label1: 'EMI',
      label2: 'Calculator',
      icon: 'calc.png',
      bgColor: '#E6F3FC',
      onPress: showEmi,
    },
    {
      id: '2',
      label1: 'Refer',
      label2: 'and Earn',
      icon: 'gift.png',
      bgColor: '#FDF1DC',
      onPress: to('Refer'),
    },
  ];

  return { menu, offers, links, footer: footerMenu(hasReport) };
}

import { defaultTabs, type FooterItem, type FooterTab } from '@/components/shell/footerTabs';
import type { Me } from '@/utils/me';

/** The usual tabs, with the cart in the second place. */
export const footerTabsOf = (me: Me, badge: number): FooterTab[] =>
  defaultTabs(me).map((tab, place) =>
    place === 1 ? { label: 'Cart', screen: 'MfCart', icon: 'cart-outline', activeIcon: 'cart', badge } : tab,
  );

export const footerMenuOf = (hideLoan: boolean): FooterItem[] => [
  {
    label: 'Insure',
    icon: 'shield-checkmark-outline',
    screen: 'Insurance',
    params: { selectedCategory: 'Insure' },
  },
  { label: 'Credit Score', icon: 'speedometer-outline', screen: 'Varomax' },
  hideLoan
    ? { label: 'Cards', icon: 'card-outline', screen: 'CreditCardDashboard' }
    : { label: 'Loan', icon: 'cash-outline', screen: 'User' },
];

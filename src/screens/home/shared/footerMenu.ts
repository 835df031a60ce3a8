import type { FooterItem } from '@/components/shell/footerTabs';

/** Where the user's credit score is seen, or asked for as long as there is no report. */
export const scoreRoute = (hasReport: boolean) => (hasReport ? 'UserCreditReport' : 'Varomax');

/** What the round button of the product homes offers. */
export const footerMenu = (hasReport: boolean): FooterItem[] => [
  {
    label: 'Insure',
    icon: 'shield-checkmark-outline',
    screen: 'Insurance',
    params: { selectedCategory: 'Insure' },
  },
  { label: 'Credit Score', icon: 'speedometer-outline', screen: scoreRoute(hasReport) },
  {
    label: 'Invest',
    icon: 'bar-chart-outline',
    screen: 'Investment',
    params: { selectedCategory: 'Invest' },
  },
];

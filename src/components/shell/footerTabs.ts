import type { IconName } from '@/theme/icons';
import type { Me } from '@/utils/me';
import type { Place } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

/** Active on the screen that it opens. */
export type FooterTab = Place & {
  label: string;
  icon: IconName;
  activeIcon: IconName;
  badge?: number;
};

export type FooterItem = Place & { label: string; icon: IconName };

const home: FooterTab = {
  label: 'Home',
  screen: 'CommonDashboard',
  icon: 'home-outline',
  activeIcon: 'home',
};
const profile: FooterTab = {
  label: 'Profile',
  screen: 'Profile',
  icon: 'person-outline',
  activeIcon: 'person',
};

const partnerTabs: FooterTab[] = [
  home,
  { label: 'Customers', screen: 'PosCustomerHub', icon: 'people-outline', activeIcon: 'people' },
  { label: 'My Leads', screen: 'MyLeads', icon: 'document-text-outline', activeIcon: 'document-text' },
  profile,
];

/** The tabs of a screen that brings none of its own. */
export const defaultTabs = (me: Me | null | undefined): FooterTab[] =>
  isRoleGreaterOrEqual(me?.Role, 'POS')
    ? partnerTabs
    : [
        home,
        {
          label: 'Credit',
          screen: me?.CrReport ? 'UserCreditReport' : 'Varomax',
          icon: 'speedometer-outline',
          activeIcon: 'speedometer',
        },
        { label: 'Appns', screen: 'MyApplications', icon: 'albums-outline', activeIcon: 'albums' },
        profile,
      ];

/** Where the tiles of the menu fly to, in degrees; the vertical axis points down, so 270 is straight up. */
export const angleOf = (place: number, count: number, floating: boolean): number =>
  floating ? ([230, 280, 180][place] ?? 270) : count === 1 ? 270 : 210 + 60 * place;

export const badgeText = (count: number | undefined): string | undefined =>
  count ? (count > 99 ? '99+' : String(count)) : undefined;

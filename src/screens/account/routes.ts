import type { RouteTable } from '@/utils/navigation';

const profile = () => import('./KycPersonalDetails');

export const routes = {
  AppLock: () => import('./AppLock'),
  NaviContent: { load: () => import('./NaviContent'), identity: ['title'] },
  Profile: profile,
  PersonalDetails: profile,
  ChangePassword: () => import('./ChangePassword'),
  Language: () => import('./LanguageSelection'),
  AboutUs: () => import('./AboutUs'),
  PrivacyPolicy: () => import('./PrivacyPolicy'),
  DeleteAcc: () => import('./DeleteAcc'),
} satisfies RouteTable;

type Menu = { title?: string } | undefined;
type Profile = { via?: string } | undefined;

declare module '@/utils/navigation' {
  interface Routes {
    AppLock: Menu;
    NaviContent: { title: string };
    Profile: Profile;
    PersonalDetails: Profile;
    ChangePassword: Menu;
    Language: undefined;
    AboutUs: Menu;
    PrivacyPolicy: Menu;
    DeleteAcc: Menu;
  }
}

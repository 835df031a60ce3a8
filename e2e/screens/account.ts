import type { routes } from '../../src/screens/account/routes';
import type { Rows } from '../rows';

export const rows: Rows<typeof routes> = {
  AppLock: {},
  NaviContent: ['Account Settings', 'Marketing Resources', 'About_Quilmora', 'Help_&_Support'].map(
    (title) => ({ params: () => ({ title }) }),
  ),
  Profile: [{}, { as: 'waiting' }],
  PersonalDetails: {},
  ChangePassword: {},
  Language: {},
  AboutUs: {},
  PrivacyPolicy: {},
  DeleteAcc: {},
};

import { defaultTabs } from '@/components/shell/footerTabs';
import type { Me } from '@/utils/me';

import { isKycVerified, sectionsFor } from './drawerMenu';

const partner = ['Home', 'Customers', 'My Leads', 'Profile'];
const customer = ['Home', 'Credit', 'Appns', 'Profile'];
const own = [
  'My Profile',
  'Track_My_Application',
  'Financial Calculators',
  'My Searches',
  'Products',
  'Become a Partner',
  'Language',
];
const work = ['Advisor Toolkit', 'Plot Commission', 'Marketing Resources'];
const rest = ['Account_Settings', 'About_Quilmora', 'Help_&_Support'];

it.each<[role: string, tabs: string[], menu: string[]]>([
  ['User', customer, own],
  ['POS', partner, [...work, ...rest]],
  ['Consumer', partner, [...work, 'My Team', ...rest]],
  ['Employee', partner, [...work, 'My Team', 'HRMS', ...rest]],
  ['BL', partner, [...work, 'My Team', ...rest]],
  ['Support', partner, [...work, 'My Team', ...rest]],
  ['CEO', partner, [...work, 'My Team', ...rest]],
  ['Admin', partner, [...work, 'My Team', 'Meetings', ...rest]],
  ['SuperAdmin', partner, [...work, 'My Team', 'Meetings', ...rest]],
])('gives the role %s its tabs and its menu', (Role, tabs, menu) => {
  const me = { Role, Employee: Role === 'Employee' ? { Id: '5' } : null } as Me;
  expect(defaultTabs(me).map(({ label }) => label)).toEqual(tabs);
  expect(sectionsFor(Role, me).flatMap(({ entries }) => entries.map(({ label }) => label))).toEqual(menu);
});

it('opens the credit report only where there is one', () => {
  const credit = (me: Partial<Me>) => defaultTabs({ Role: 'User', ...me } as Me)[1]?.screen;
  expect(credit({})).toBe('Varomax');
  expect(credit({ CrReport: { Id: '1' } })).toBe('UserCreditReport');
});

it('calls a partner verified when every part is', () => {
  const parts = {
    PanStatus: 'SUBMITTED',
    AadhaarStatus: 'SUBMITTED',
    EducationStatus: 'SUBMITTED',
    BankStatus: 'SUBMITTED',
  };
  const Profile = { Status: 'SUBMITTED' };
  expect(isKycVerified({ Profile, Kyc: { ...parts, Status: 'VERIFIED' } })).toBe(true);
  expect(isKycVerified({ Profile, Kyc: { ...parts, Status: 'SUBMITTED' } })).toBe(false);
  expect(isKycVerified({ Profile, Kyc: { ...parts, Status: 'VERIFIED', BankStatus: null } })).toBe(false);
  expect(isKycVerified({ Profile })).toBe(false);
});

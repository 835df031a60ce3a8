import type { Me } from '@/utils/me';

import { chooseNavigator } from './choice';

const user = (fields: Partial<Me>) => ({ Id: '1', UserName: 'asha', FullName: 'Asha', ...fields }) as Me;

it.each<[string, Parameters<typeof chooseNavigator>[0], ReturnType<typeof chooseNavigator>]>([
  ['nobody', {}, 'signedOut'],
  ['a record without a token', { me: user({ Role: 'POS' }) }, 'signedOut'],
  ['a token without a record', { token: 't' }, 'signedIn'],
  ['a partner', { token: 't', me: user({ Role: 'POS' }) }, 'signedIn'],
  ['an administrator', { token: 't', me: user({ Role: 'Admin' }) }, 'signedIn'],
  ['a customer', { token: 't', me: user({ Role: 'User' }) }, 'notRegistered'],
  ['a consumer, though level with partners', { token: 't', me: user({ Role: 'Consumer' }) }, 'notRegistered'],
  ['an employee', { token: 't', me: user({ Role: 'Employee' }) }, 'notRegistered'],
  ['a role that nobody knows', { token: 't', me: user({ Role: 'Pilot' }) }, 'notRegistered'],
  ['a record without a role', { token: 't', me: user({}) }, 'notRegistered'],
  [
    'a customer who waits for an approval',
    { token: 't', me: user({ Role: 'User', RequiresReferralApproval: true }) },
    'signedIn',
  ],
])('%s', (_who, session, navigator) => {
  expect(chooseNavigator(session)).toBe(navigator);
});

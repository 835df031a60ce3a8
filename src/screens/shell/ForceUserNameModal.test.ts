import type { Me } from '@/utils/me';

import { mustChooseName, nameError } from './ForceUserNameModal';

it.each([
  ['u_im27_4815', 'POS', true],
  ['u_im27_4815', 'User', false],
  ['imran', 'POS', false],
  ['u_im27', 'POS', false],
])('%s as %s has to choose a name: %s', (UserName, Role, must) => {
  expect(mustChooseName({ Id: '1', UserName, Role } as Me)).toBe(must);
});

it('refuses names that are too short, too long, or placeholders again', () => {
  expect(['ab', 'a'.repeat(33), 'u_new_7'].filter((name) => !nameError(name))).toEqual([]);
  expect(['abc', 'a'.repeat(32), 'asha_7'].filter(nameError)).toEqual([]);
});

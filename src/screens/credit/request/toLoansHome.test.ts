import type { NavigationState } from '@react-navigation/native';

import { toLoansHome } from './toLoansHome';

const stackOf = (...names: string[]) =>
  ({ index: names.length - 1, routes: names.map((name) => ({ key: name, name })) }) as NavigationState;

test.each([
  ['the loans home', ['CommonDashboard', 'User', 'ApplyForCreditScore'], ['CommonDashboard', 'Pos']],
  [
    'another screen',
    ['CommonDashboard', 'Varomax', 'ApplyForCreditScore'],
    ['CommonDashboard', 'Varomax', 'Pos'],
  ],
  ['a link', ['ApplyForCreditScore'], ['Pos']],
])('takes the place of the form that was opened from %s', (_opener, open, left) => {
  const { payload } = toLoansHome(stackOf(...open));
  expect(payload?.routes.map(({ name }) => name)).toEqual(left);
  expect(payload?.index).toBe(left.length - 1);
});

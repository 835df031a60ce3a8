import { starsOf } from '@/components/ui/Stars';

import { homeItems } from './items';

const opened = (wishes: { hideLoan: boolean; hasReport: boolean }) => {
  const navigate = jest.fn();
  const { menu, offers, links, footer } = homeItems({ nav: { navigate }, showEmi: jest.fn(), ...wishes });
  for (const { onPress } of [...menu, ...offers, ...links]) onPress();
  return {
    first: menu[0]?.label,
    offer: offers[0]?.title,
    routes: [...navigate.mock.calls.map(([route]) => route as string), ...footer.map(({ screen }) => screen)],
  };
};

test('shows cards and the credit score to the user who must not see loans', () => {
  const usual = opened({ hideLoan: false, hasReport: false });
  expect(usual).toMatchObject({ first: 'Loan', offer: 'Get Instant\nPersonal Loan Offers,' });
  expect(usual.routes).toContain('User');
  const hidden = opened({ hideLoan: true, hasReport: false });
  expect(hidden).toMatchObject({ first: 'Credit Score', offer: 'Get Instant\nCredit Card Offers,' });
  expect(hidden.routes).not.toContain('User');
});

test('leads to the credit report once there is one', () => {
  const count = (hasReport: boolean, route: string) =>
    opened({ hideLoan: true, hasReport }).routes.filter((name) => name === route).length;
  expect([count(true, 'UserCreditReport'), count(true, 'Varomax')]).toEqual([2, 0]);
  expect([count(false, 'UserCreditReport'), count(false, 'Varomax')]).toEqual([0, 2]);
});

test.each([
  ['5', [1, 1, 1, 1, 1]],
  ['4', [1, 1, 1, 1, 0]],
  ['0', [0, 0, 0, 0, 0]],
  ['', [1, 1, 1, 1, 0.5]],
])('fills the stars of the rating "%s"', (rating, stars) => {
  expect(starsOf(rating)).toEqual(stars);
});

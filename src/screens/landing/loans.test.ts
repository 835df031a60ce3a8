import { loanOffers, loanTiles, openLoan } from './loans';

test.each([
  ['User', 'UserLoan'],
  ['POS', 'Loan'],
  ['Consumer', 'Loan'],
  ['BL', 'Loan'],
  [undefined, 'UserLoan'],
])('the role %s applies on the route %s', (role, route) => {
  const navigate = jest.fn();
  for (const { type } of loanTiles) openLoan({ navigate }, role, type);
  for (const { onPress } of loanOffers({ navigate }, role)) onPress();
  const types = ['Personal', 'Home', 'Business', 'Property', 'Personal', 'Home', 'Business'];
  expect(navigate.mock.calls).toEqual(types.map((type) => [route, { type }]));
});

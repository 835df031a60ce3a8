import * as deviceStore from '@/platform/deviceStore';
import { showMessage } from '@/utils/flash';

import { addBasket, addToCart, basketsFor, countFunds, entriesOf, readCart, removeFromCart } from './cart';
import { legOf, legsOf, paymentAddress, sipMinStart, type BuyOrder } from './input';

jest.mock('@/utils/flash');
jest.mock('@/utils/me', () => ({ ME: () => ({ Id: 'me' }) }));
jest.mock('@/platform/random', () => ({ randomId: () => String(Math.random()) }));
jest.mock('@/platform/deviceStore', () => ({ getItem: jest.fn(), setItem: jest.fn() }));

const store = jest.mocked(deviceStore);
let stored: string | null;
beforeEach(() => {
  stored = null;
  jest.mocked(showMessage).mockClear();
  store.getItem.mockImplementation(async () => stored);
  store.setItem.mockImplementation(async (_key, text) => void (stored = text));
});

const scheme = { SchemeCode: '101RG', PlanName: 'Bluechip', FundCode: 'H', DivOpt: 'BOTH' };
const legs = [legOf(scheme, 1000)];
const purchase: BuyOrder = { TxnType: 'Purchase', NumberOfSchemes: 1, BankId: 'b1', Purchase: legs };

test('orders added at the same moment all arrive, grouped by kind, account and mandate', async () => {
  await Promise.all([
    addToCart(purchase),
    addToCart(purchase),
    addToCart({ TxnType: 'Sip', NumberOfSchemes: 1, BankId: 'b1', MandateBankId: 'b2', Sip: legs }),
    addBasket('Sip', { GoalBasket: 'Steady' }, [
      { scheme, amount: 500 },
      { scheme: null, amount: 700 },
    ]),
  ]);
  const cart = await readCart('me');
  expect(Object.keys(cart)).toEqual(['Purchase-b1', 'Sip-b1_b2', 'Sip-GOAL']);
  expect(countFunds(entriesOf(cart))).toBe(4);
  expect(cart['Sip-GOAL']).toMatchObject([{ BankId: '', Sip: [{ Amount: 500, DividendOption: 'R' }] }]);

  await removeFromCart([cart['Purchase-b1']![0]!.TempId, cart['Sip-GOAL']![0]!.TempId]);
  expect(await readCart('me')).toEqual({
    'Purchase-b1': cart['Purchase-b1']!.slice(1),
    'Sip-b1_b2': cart['Sip-b1_b2'],
  });
});

test('a basket takes the place of one that was loaded for the same goal, and of no other', async () => {
  const amounts = (entries: BuyOrder[]) => entries.flatMap(legsOf).map(({ Amount }) => Amount);
  const plan = { ContactId: 'asha', HorizonMonths: 84 };
  const goal = { GoalCustomerName: 'Asha', GoalCustomerMobile: '9123400077', GoalReason: 'Education', plan };
  const funds = (...sizes: number[]) => sizes.map((amount) => ({ scheme, amount }));
  await addToCart(purchase);
  // A family shares its phone.
  await addBasket('Sip', { ...goal, GoalCustomerName: 'Ravi', plan: undefined }, funds(900));
  await addBasket('Sip', { ...goal, GoalReason: 'Car' }, funds(800));
  // An earlier version of the app named no plan.
  await addBasket('Sip', { ...goal, plan: undefined }, funds(100));
  await addBasket('Purchase', goal, funds(700));
  // Two children, and a name that was corrected between them.
  await addBasket('Sip', goal, funds(500, 50));
  await addBasket('Sip', { ...goal, GoalCustomerName: 'Asha Rao' }, funds(500, 50));
  const held = await basketsFor(goal);
  expect(held.map(amounts)).toEqual([[100], [500, 50], [500, 50], [700]]);

  const ids = held[2]!.map(({ TempId }) => TempId);
  await addBasket('Sip', goal, funds(600), ids);
  expect(amounts(entriesOf(await readCart('me')))).toEqual([1000, 900, 800, 100, 500, 50, 600, 700]);
});

test.each(['getItem', 'setItem'] as const)(
  'when %s fails, adding says so and the cart stays',
  async (step) => {
    await addToCart(purchase);
    const before = stored;
    jest.spyOn(console, 'log').mockImplementation(() => {});
    store[step].mockRejectedValueOnce(new Error('disk'));
    expect(await addToCart(purchase)).toBe(false);
    expect(stored).toBe(before);
    expect(showMessage).toHaveBeenCalledWith(expect.objectContaining({ type: 'danger' }));
  },
);

test.each([
  [5, [2025, 0, 28], [2025, 1, 5]],
  [4, [2025, 0, 28], [2025, 1, 4]],
  [5, [2025, 0, 30], [2025, 2, 5]],
  [31, [2025, 0, 15], [2025, 2, 3]],
  [1, [2025, 11, 28], [2026, 1, 1]],
] as const)('a SIP on day %i ordered on %j starts on %j', (day, [y, m, d], [year, month, date]) => {
  expect(sipMinStart(day, new Date(y, m, d, 15))).toEqual(new Date(year, month, date));
});

test('a blank payment link gives way to the approval link', () => {
  expect(paymentAddress({ PaymentLink: ' ', AppLinkPrim: ' https://a ' })).toBe('https://a');
});

import * as deviceStore from '@/platform/deviceStore';
import { showMessage } from '@/utils/flash';

import { addBasket, addToCart, countFunds, entriesFor, entriesOf, readCart, removeFromCart } from './cart';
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

test('a basket takes the place of orders of its kind, customer and reason, and of no others', async () => {
  const amounts = (entries: BuyOrder[]) => entries.flatMap(legsOf).map(({ Amount }) => Amount);
  const goal = { GoalCustomerName: 'Asha', GoalCustomerMobile: '9123400077', GoalReason: 'Education' };
  await addToCart(purchase);
  for (const [kind, other, amount] of [
    ['Sip', {}, 500],
    ['Sip', { GoalBasket: 'Steady' }, 600],
    ['Purchase', {}, 700],
    ['Sip', { GoalReason: 'Car' }, 800],
    // A family shares its phone.
    ['Sip', { GoalCustomerName: 'Ravi' }, 900],
  ] as const)
    await addBasket(kind, { ...goal, ...other }, [{ scheme, amount }]);
  const held = await entriesFor('Sip', goal);
  expect(amounts(held)).toEqual([500, 600]);

  const ids = held.map(({ TempId }) => TempId);
  await addBasket('Sip', goal, [{ scheme, amount: 550 }], ids);
  expect(amounts(entriesOf(await readCart('me')))).toEqual([1000, 800, 900, 550, 700]);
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

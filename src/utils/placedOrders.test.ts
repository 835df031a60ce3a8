import { forgetPayment, keepOrder, readOrders } from './placedOrders';

jest.mock('./me', () => ({ ME: () => ({ Id: 'me' }) }));

test('an order is remembered for a day, and its page until it is paid or put away', async () => {
  jest.useFakeTimers({ now: new Date(2026, 0, 5, 9), doNotFake: ['nextTick', 'setImmediate'] });
  const order = { label: 'Purchase of ₹500', order: 'Bluechip', kind: 'Purchase', parts: [], outside: false };
  await keepOrder({ ...order, url: 'https://pay/1' });
  await keepOrder({ ...order, url: 'https://pay/2' });
  await keepOrder({ ...order, url: 'https://pay/3' }, 'somebody else');
  await forgetPayment('https://pay/1');
  expect((await readOrders()).map(({ url }) => url)).toEqual(['https://pay/2', undefined]);
  jest.setSystemTime(new Date(2026, 0, 6, 10));
  expect(await readOrders()).toEqual([]);
  jest.useRealTimers();
});

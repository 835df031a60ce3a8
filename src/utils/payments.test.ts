import { forgetPayment, keepPayment, readPayments } from './payments';

jest.mock('./me', () => ({ ME: () => ({ Id: 'me' }) }));

test('an unpaid order is kept until it is paid, put away or lapsed', async () => {
  jest.useFakeTimers({ now: new Date(2026, 0, 5, 9), doNotFake: ['nextTick', 'setImmediate'] });
  const order = { order: 'Bluechip', kind: 'Purchase', outside: false };
  await keepPayment('https://pay/1', order);
  await keepPayment('https://pay/2', order);
  await forgetPayment('https://pay/1');
  expect(Object.keys(await readPayments())).toEqual(['https://pay/2']);
  jest.setSystemTime(new Date(2026, 0, 6, 10));
  expect(await readPayments()).toEqual({});
  jest.useRealTimers();
});

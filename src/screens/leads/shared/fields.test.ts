import { fields } from './fields';

test('the range that is offered ends today, however long the app has been open', () => {
  jest.useFakeTimers({ now: Date.now() + 3 * 86_400_000 });
  expect(fields[0]).toMatchObject({ defaultValue: { endDate: new Date() } });
  jest.useRealTimers();
});

import { useApolloClient } from '@apollo/client/react';
import { act, renderHook } from '@testing-library/react-native';

import { useVehicleLookup } from './useVehicleLookup';

jest.mock('@apollo/client/react', () => ({ useApolloClient: jest.fn() }));

test('the late answer for a number that was corrected tells nothing of the new one', async () => {
  const answers: ((answer: object) => void)[] = [];
  const query = () => new Promise((resolve) => answers.push(resolve));
  jest.mocked(useApolloClient).mockReturnValue({ query } as never);
  const answer = (index: number, Owner: string) =>
    act(async () => answers[index]?.({ data: { GetVehicleRegDetails: { Owner } } }));
  const found = jest.fn();
  const { result, rerender } = renderHook((number: string) => useVehicleLookup(number, true, found), {
    initialProps: 'TN09BY2561',
  });

  rerender('KA01MJ2046');
  await answer(0, 'the first');
  expect([found.mock.calls, result.current.looking]).toEqual([[], true]);
  await answer(1, 'the second');
  expect(found.mock.calls).toEqual([[{ Owner: 'the second' }]]);

  rerender('TN22CD7314');
  rerender('TN22');
  await answer(2, 'the third');
  expect([found.mock.calls.length, result.current.looking]).toEqual([1, false]);
});

test('a vehicle that came back with the app stays as it was corrected, until another number is asked for', () => {
  const query = jest.fn(() => new Promise(() => {}));
  jest.mocked(useApolloClient).mockReturnValue({ query } as never);
  const { result, rerender } = renderHook((number: string) => useVehicleLookup(number, false, jest.fn()), {
    initialProps: 'TN09BY2561',
  });
  expect([query.mock.calls.length, result.current.looking]).toEqual([0, false]);
  rerender('KA01MJ2046');
  expect(query.mock.calls.length).toBe(1);
});

import type { ApolloClient } from '@apollo/client';
import { parse } from 'graphql';

import { changedBy } from './trace';

test('a correction takes back what is empty by now, each value in the form in which it was sent', async () => {
  const mutate = jest.fn().mockResolvedValue({ data: {} });
  const Input = { FullName: 'Asha' };
  const before = {
    ...Input,
    Notes: 'Call her',
    MonthlyIncome: 5000,
    DoB: '1990-05-04',
    StartDate: '2026-05-04T09:30:00.000Z',
    ReferredById: '4698e771-ddce-4bac-85c0-08a0fcf10859',
  };
  const correct = changedBy(parse('mutation { Update { Id } }'), Input);
  await correct(
    { Id: 'c' },
    { mutate } as unknown as ApolloClient,
    {},
    { before: { Input: before }, now: { Input } },
  );
  expect(mutate).toHaveBeenCalledWith(
    expect.objectContaining({
      variables: {
        Input: {
          Id: 'c',
          FullName: 'Asha',
          Notes: '',
          MonthlyIncome: 0,
          DoB: '0001-01-01',
          StartDate: '0001-01-01T00:00:00Z',
          ReferredById: '00000000-0000-0000-0000-000000000000',
        },
      },
    }),
  );
});

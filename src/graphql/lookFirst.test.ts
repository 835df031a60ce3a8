import type { ApolloLink } from '@apollo/client';

import '@/translations';

import { lookFirst } from './lookFirst';

test('what somebody else has changed too is told once, also when something else is told with it', async () => {
  const before = { Id: 'p', Notes: 'To be paid', Amount: 500, Rate: 5 };
  const Input = { ...before, Notes: 'Paid in cash', Amount: 700 };
  let now = { ...before, Notes: 'Stopped', Amount: 900 };
  const source = { before, read: () => Promise.resolve(now) };
  const operation = {
    variables: { Input },
    getContext: () => ({ silent: true, source }),
  } as unknown as ApolloLink.Operation;
  const form = {};
  await expect(lookFirst(operation, form)).rejects.toThrow(/Notes “Stopped”, Amount 900/);
  now = { ...now, Amount: 700 };
  await lookFirst(operation, form);
  expect([Input.Notes, Input.Amount]).toEqual(['Paid in cash', 700]);
});

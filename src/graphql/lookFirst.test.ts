import type { ApolloLink } from '@apollo/client';

import '@/translations';
import { noteTyped } from '@/utils/typed';

import { lookFirst } from './lookFirst';

test('what somebody else has changed is told once, also where it came while the user was typing over it', async () => {
  const record = { Id: 'p', Notes: 'Stopped', Amount: 500 };
  noteTyped('form', 'Notes', { place: '', worth: 'text', before: 'To be paid', now: () => 'Paid in cash' });
  const Input = { ...record, Notes: 'Paid in cash' };
  const source = { before: record, read: () => Promise.resolve(record) };
  const operation = {
    variables: { Input },
    getContext: () => ({ askedOn: 'form', silent: true, source }),
  } as unknown as ApolloLink.Operation;
  const form = {};
  await expect(lookFirst(operation, form)).rejects.toThrow('Notes “Stopped”');
  await lookFirst(operation, form);
  expect(Input.Notes).toBe('Paid in cash');
});

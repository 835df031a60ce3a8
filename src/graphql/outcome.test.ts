import { CombinedGraphQLErrors } from '@apollo/client';

import { GetErrValue } from '@/utils/string';

import './client';
import { reasonOf } from './outcome';
import { TransportError } from './transport';

const t = (key: string) => key;
const answer = (message: string) => ({ errors: [{ message }] });

test.each([
  ['without a reason', new CombinedGraphQLErrors(answer('')), 'Something went wrong. Please try again.', ''],
  ['with one', new CombinedGraphQLErrors(answer('ERR_PLOT_TAKEN')), 'Plot taken', 'Plot taken'],
  [
    'with one and a status',
    new TransportError('Response not successful: Received status code 409', {
      result: answer('ERR_PLOT_TAKEN'),
    }),
    'Plot taken',
    'Plot taken',
  ],
])('a refusal %s is told in words that belong there', (_case, error, plain, own) => {
  expect(GetErrValue(error, t)).toBe(plain);
  expect(reasonOf({ error }, 'Upload failed')).toBe(own || 'Upload failed');
});

import { print } from 'graphql';

import { INSERTMYLEAD, UPDATEMYLEAD } from './documents';

test.each([UPDATEMYLEAD, INSERTMYLEAD])(
  'a saved lead names its customer, loan and card, so that the cache keeps them',
  (document) => {
    expect(print(document)).toMatch(/\bContact \{[^}]*\bId\b/);
    expect(print(document)).toMatch(/\bLoan \{[^}]*\bId\b/);
    expect(print(document)).toMatch(/\bCreditCard \{[^}]*\bId\b/);
  },
);

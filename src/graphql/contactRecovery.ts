import type { ApolloClient } from '@apollo/client';

import type { Outcome } from './outcome';
import { MYCONTACTS } from './queries';
import { isSince, readRows } from './readRows';

type Contact = { FullName?: string | null; Mobile?: string | null; InterestedProducts?: unknown };

/** For `CreateContact`: finds a new customer whose answer was lost by the mobile number, and changes that one. */
export const contactRecovery = (
  client: ApolloClient,
  update: (Input: object) => Promise<Outcome<unknown>>,
) => ({
  single: true,
  subject: ({ Input }: { Input?: unknown }) => (Input as Contact).Mobile,
  find: async ({ Input }: { Input?: unknown }, sentAt: unknown) => {
    const stored = await readRows(client, MYCONTACTS, {
      Conditions: [`Mobile,=,${(Input as Contact).Mobile}`],
    });
    return stored?.filter(({ CreatedAt }) => isSince(CreatedAt, sentAt));
  },
  correct: (found: Contact & { Id: string }, { Input }: { Input?: unknown }) => {
    // The products go only with a new contact.
    const { InterestedProducts: _products, ...changed } = Input as Contact;
    const isAnother = found.Mobile !== changed.Mobile && found.FullName !== changed.FullName;
    return isAnother ? undefined : update({ ...changed, Id: found.Id });
  },
});

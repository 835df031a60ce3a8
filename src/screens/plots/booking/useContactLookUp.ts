import { useState } from 'react';

import { MYCONTACTS } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';
import { useDebounced } from '@/hooks/useDebounced';
import { isKnown, useRead } from '@/hooks/useRead';

export type Contact = NonNullable<NonNullable<ResultOf<typeof MYCONTACTS>['MyContacts']>['Contacts']>[number];

/** The user's contacts whose number begins with what was typed. */
export function useContactLookUp() {
  const [digits, setDigits] = useState('');
  const [hidden, setHidden] = useState(false);
  const asked = useDebounced(digits);
  const contacts = useRead(
    MYCONTACTS,
    { Filters: { Conditions: [`Mobile,like,${asked}%`], Limit: 5 } },
    { skip: !asked, fetchPolicy: 'network-only', beside: true },
  );
  // What was found for a shorter number narrows with each digit, also when no answer comes.
  const [found, setFound] = useState<readonly Contact[]>([]);
  if (isKnown(contacts) && contacts.rows !== found) setFound(contacts.rows);

  return {
    suggestions: digits && !hidden ? found.filter(({ Mobile }) => Mobile?.startsWith(digits)) : [],
    looking: asked === digits && contacts.asking,
    search: (typed: string) => {
      setDigits(typed.replace(/\D/g, ''));
      setHidden(false);
    },
    show: () => setHidden(false),
    hide: () => setHidden(true),
  };
}

import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';

import { failureOf } from '@/graphql/failure';
import { MYCONTACTS } from '@/graphql/queries';
import type { ResultOf } from '@/graphql/tada';

export type Contact = NonNullable<NonNullable<ResultOf<typeof MYCONTACTS>['MyContacts']>['Contacts']>[number];

const PAUSE = 400;

/** The user's contacts whose number begins with what was typed. */
export function useContactLookUp() {
  const client = useApolloClient();
  const [digits, setDigits] = useState('');
  const [found, setFound] = useState<readonly Contact[]>([]);
  const [askedFor, setAskedFor] = useState<string>();
  const [hidden, setHidden] = useState(false);

  useEffect(() => {
    if (!digits) return undefined;
    let wanted = true;
    const ask = async () => {
      setAskedFor(digits);
      const contacts = await client
        .query({
          query: MYCONTACTS,
          variables: { Filters: { Conditions: [`Mobile,like,${digits}%`], Limit: 5 } },
          fetchPolicy: 'network-only',
          context: { silent: true },
        })
        .then(
          ({ data, error }) => (failureOf(error) ? undefined : (data?.MyContacts?.Contacts ?? [])),
          () => undefined,
        );
      if (!wanted) return;
      setAskedFor(undefined);
      if (contacts) setFound(contacts);
    };
    const timer = setTimeout(() => void ask(), PAUSE);
    return () => {
      wanted = false;
      clearTimeout(timer);
    };
  }, [client, digits]);

  return {
    // What was found for a shorter number narrows with each digit, also when no answer comes.
    suggestions: hidden ? [] : found.filter(({ Mobile }) => Mobile?.startsWith(digits)),
    looking: askedFor === digits,
    search: (typed: string) => {
      const number = typed.replace(/\D/g, '');
      setDigits(number);
      setHidden(false);
      if (!number) setFound([]);
    },
    show: () => setHidden(false),
    hide: () => setHidden(true),
  };
}

import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { outcomeOf } from '@/graphql/outcome';
import { showMessage } from '@/utils/flash';

type Options<Data> = {
  addressOf: (data: Data) => string | null | undefined;
  /** The red message for a request that failed or was refused. Without it the caller tells the user. */
  failed?: string | ((error: unknown) => string);
  /** The red message for an answer without an address. */
  missing?: string;
};

/** Has the server make a file, anew at each call. `ask` gives its address, or nothing. */
export function useServerFile<Data, Variables extends OperationVariables>(
  query: TypedDocumentNode<Data, Variables>,
  { addressOf, failed, missing }: Options<Data>,
): { ask: (variables: Variables) => Promise<string | undefined>; asking: boolean } {
  const { t } = useTranslation();
  const client = useApolloClient();
  const [asking, setAsking] = useState(false);

  async function ask(variables: Variables) {
    setAsking(true);
    const outcome = await outcomeOf<Data>(
      client.query({ query, variables, fetchPolicy: 'no-cache', context: { silent: true } }) as Promise<{
        data?: Data;
      }>,
    );
    setAsking(false);
    const address = outcome.ok && outcome.data ? addressOf(outcome.data)?.trim() : undefined;
    if (address) return address;
    const message = outcome.ok ? missing : typeof failed === 'function' ? failed(outcome.error) : failed;
    if (message) showMessage({ message: t(message), type: 'danger' });
    return undefined;
  }

  return { ask, asking };
}

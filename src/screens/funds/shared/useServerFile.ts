import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useTranslation } from 'react-i18next';

import { showMessage } from '@/utils/flash';

import { useAnswer } from './useAnswer';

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
  const request = useAnswer(query);

  async function ask(variables: Variables) {
    const { data, error } = await request.ask(variables);
    const address = !error && data ? addressOf(data)?.trim() : undefined;
    if (address) return address;
    const message = !error ? missing : typeof failed === 'function' ? failed(error) : failed;
    if (message) showMessage({ message: t(message), type: 'danger' });
    return undefined;
  }

  return { ask, asking: request.asking };
}

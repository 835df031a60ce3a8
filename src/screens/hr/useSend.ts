import type { ApolloClient, OperationVariables, TypedDocumentNode } from '@apollo/client';

import { tellFailure } from '@/components/ui/tellFailure';
import { noteSave } from '@/graphql/saves';
import { useAnySave } from '@/hooks/useSave';

/** A mutation whose failure is told in a dialog. It answers whether it went through; its page is then read again. */
export function useSend<Data, Variables extends OperationVariables>(
  mutation: TypedDocumentNode<Data, Variables>,
  options?: Pick<ApolloClient.MutateOptions<Data, Variables>, 'update'>,
) {
  const [save, saving] = useAnySave(mutation, { ...options, silent: true });
  const send = async (...given: Parameters<typeof save>) => {
    const outcome = await save(...given);
    if (outcome.ok) noteSave();
    else tellFailure(outcome);
    return outcome.ok;
  };
  return [send, saving] as const;
}

import type { ApolloClient, OperationVariables, TypedDocumentNode } from '@apollo/client';

import { tellFailure } from '@/components/ui/tellFailure';
import { useAnySave } from '@/hooks/useSave';

/**
 * A mutation whose failure is told in a dialog. It answers whether it went through. `onFailure` should read again:
 * only the answer may have been lost, or somebody else may have decided first.
 */
export function useSend<Data, Variables extends OperationVariables>(
  mutation: TypedDocumentNode<Data, Variables>,
  onFailure: () => unknown,
  options?: Pick<ApolloClient.MutateOptions<Data, Variables>, 'update'>,
) {
  const [save, saving] = useAnySave(mutation, { ...options, silent: true });
  const send = async (...given: Parameters<typeof save>) => {
    const outcome = await save(...given);
    if (outcome.ok) return true;
    tellFailure(outcome);
    onFailure();
    return false;
  };
  return [send, saving] as const;
}

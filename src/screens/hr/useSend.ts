import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useTranslation } from 'react-i18next';

import { titleOf } from '@/graphql/outcome';
import type { Recovery } from '@/graphql/saveOnce';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { GetErrValue } from '@/utils/string';

/**
 * A mutation whose failure is told in a dialog. It answers whether it went through. `onFailure` should read again:
 * only the answer may have been lost, or somebody else may have decided first.
 */
export function useSend<Data, Variables extends OperationVariables>(
  mutation: TypedDocumentNode<Data, Variables>,
  onFailure: () => unknown,
  recovery?: Recovery<Data, Variables> & { repeat?: false },
) {
  const { t } = useTranslation();
  const [save, saving] = useSave(mutation, { ...recovery, silent: true });
  const send = async (variables: Variables) => {
    const outcome = await save(variables);
    if (outcome.ok) return true;
    Alert.alert(t(titleOf(outcome, 'Error')), GetErrValue(outcome.error, t));
    onFailure();
    return false;
  };
  return [send, saving] as const;
}

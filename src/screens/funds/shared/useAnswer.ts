import type { ErrorLike, OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';

import { reasonOf } from '@/graphql/outcome';
import { WENT_WRONG } from '@/utils/plainWords';

/** Data and an error can come at once. `failure` is the error in plain words. */
type Answer<Data> = { data?: Data; error?: ErrorLike; failure?: string };

/**
 * A query that runs when the user asks for it, anew each time. The newest request counts; its failure is the caller's to
 * tell, with `otherwise` where the server gave no reason.
 */
export function useAnswer<Data, Variables extends OperationVariables>(
  query: TypedDocumentNode<Data, Variables>,
  otherwise = WENT_WRONG,
) {
  const client = useApolloClient();
  const [state, setState] = useState<Answer<Data> & { asking: boolean; asked?: Variables }>({
    asking: false,
  });
  const requests = useRef(0);

  async function ask(variables: Variables): Promise<Answer<Data>> {
    const request = (requests.current += 1);
    setState({ asking: true, asked: variables });
    const sent = client.query({ query, variables, fetchPolicy: 'no-cache', context: { silent: true } });
    const { data, error } = await (sent as Promise<Answer<Data>>).catch((thrown: ErrorLike) => ({
      data: undefined,
      error: thrown,
    }));
    const answer = { data, error, failure: error ? reasonOf({ error }, otherwise) : undefined };
    if (request === requests.current) setState({ ...answer, asking: false, asked: variables });
    return answer;
  }

  return { ...state, ask };
}

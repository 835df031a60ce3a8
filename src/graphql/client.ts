import { ApolloClient, CombinedGraphQLErrors } from '@apollo/client';
import { LocalState } from '@apollo/client/local-state';

import { WENT_WRONG } from '@/utils/plainWords';

import { getQueryFromObj } from './builder';
import { cache } from './cache';
import { links } from './links';

export { cache };

declare module '@apollo/client' {
  namespace ApolloClient {
    namespace DeclareDefaultOptions {
      interface WatchQuery {
        errorPolicy?: 'all';
      }
      interface Query {
        errorPolicy?: 'all';
      }
    }
  }
}

// For a refusal without a reason the library has words of its own, which no user should read.
CombinedGraphQLErrors.formatMessage = (errors) =>
  errors.flatMap((error) => error?.message || []).join('\n') || WENT_WRONG;

export const client = new ApolloClient({
  cache,
  link: links,
  localState: new LocalState(),
  // The developer tools are a browser's.
  devtools: { enabled: __DEV__ && typeof document !== 'undefined' },
  defaultOptions: {
    watchQuery: { fetchPolicy: 'cache-and-network', errorPolicy: 'all', notifyOnNetworkStatusChange: false },
    // A single answer can only be one of the two: the server's.
    query: { fetchPolicy: 'network-only', errorPolicy: 'all' },
  },
});

cache.writeQuery({
  query: getQueryFromObj('chat', { msgs: true, count: true }),
  data: { chat: { __typename: 'Counter', msgs: [], count: 0 } },
});

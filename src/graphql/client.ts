import { ApolloClient } from '@apollo/client';
import { LocalState } from '@apollo/client/local-state';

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

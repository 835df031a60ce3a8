import { client } from '@/graphql/client';
import { ME } from '@/graphql/me';

/** Reads the user into the cache again: a finished course or a pass moves the partner's stage. */
export const reloadMe = () =>
  client.query({
    query: ME,
    variables: { Force: true },
    fetchPolicy: 'network-only',
    context: { silent: true },
  });

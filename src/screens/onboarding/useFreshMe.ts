import { useQuery } from '@apollo/client/react';
import { useEffect } from 'react';

import { ME } from '@/graphql/me';

import { keepUpWith } from './shared/keepUp';

/** The user as the server knows them now: the back office moves the KYC on without telling the app. */
export function useFreshMe() {
  const { data, error, refetch } = useQuery(ME, {
    variables: { Force: true },
    fetchPolicy: 'cache-and-network',
  });
  const me = data?.Me;

  useEffect(() => keepUpWith(me), [me]);

  return { me, failed: !me && Boolean(error ?? data), refetch: () => refetch().catch(() => undefined) };
}

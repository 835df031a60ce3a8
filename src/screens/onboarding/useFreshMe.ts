import { useEffect } from 'react';

import { ME } from '@/graphql/me';
import { useRead, type Reading } from '@/hooks/useRead';

import { keepUpWith } from './shared/keepUp';

/** The user as the server knows them now: the back office moves the KYC on without telling the app. */
export function useFreshMe() {
  const { answer: me, ...read } = useRead(ME, { Force: true }, { fetchPolicy: 'cache-and-network' });

  useEffect(() => keepUpWith(me), [me]);

  // Nobody is signed in without being known.
  const reading: Reading = read.state === 'empty' ? { ...read, state: 'failed' } : read;
  return { me, read: reading };
}

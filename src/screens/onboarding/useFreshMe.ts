import { useQuery } from '@apollo/client/react';
import { useEffect } from 'react';

import { ME } from '@/graphql/me';
import { updateMe } from '@/session/init';
import { ME as heldMe } from '@/utils/me';

/** The user as the server knows them now: the back office moves the KYC on without telling the app. */
export function useFreshMe() {
  const { data, error, refetch } = useQuery(ME, {
    variables: { Force: true },
    fetchPolicy: 'cache-and-network',
  });
  const me = data?.Me;

  // The side menu and the products' gates go by the record that the app keeps.
  const [stage, papers] = [me?.Status, me?.Kyc?.Status];
  useEffect(() => {
    const held = heldMe();
    if (stage && held && (held.Status !== stage || held.Kyc?.Status !== papers)) void updateMe();
  }, [stage, papers]);

  return { me, failed: !me && Boolean(error ?? data), refetch: () => refetch().catch(() => undefined) };
}

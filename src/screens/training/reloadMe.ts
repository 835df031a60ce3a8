import { client } from '@/graphql/client';
import { ME } from '@/graphql/me';
import { keepUpWith } from '@/screens/onboarding/shared/keepUp';

/** Reads the user again: a finished course or a pass moves the partner's stage. */
export async function reloadMe() {
  const { data } = await client.query({
    query: ME,
    variables: { Force: true },
    fetchPolicy: 'network-only',
    // Its failure takes no screen away.
    context: { silent: true, askedOn: 'none' },
  });
  keepUpWith(data?.Me);
}

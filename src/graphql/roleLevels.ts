import { mergeRoleLevels } from '@/utils/roles';
import { getItem, setItem } from '@/utils/storage';

import { client } from './client';
import { besideScreens } from './failure';
import { ROLES_QUERY } from './startQueries';

const KEY = 'cachedRoleLevels';

type RoleLevel = { Name?: string | null; Level?: number | null };
type Cached = { roles?: RoleLevel[]; fetchedAt?: number };

function apply(roles: readonly RoleLevel[] | null | undefined) {
  const levels = (roles ?? []).flatMap(({ Name, Level }) => (Name && Level ? [[Name, Level] as const] : []));
  mergeRoleLevels(Object.fromEntries(levels));
}

/** Puts the levels of an earlier run in force, before the server has answered. */
export async function loadCachedRoles(): Promise<void> {
  apply((await getItem<Cached>(KEY))?.roles);
}

export async function fetchAndCacheRoles(): Promise<void> {
  try {
    const { data } = await client.query({
      query: ROLES_QUERY,
      variables: { Filters: null },
      fetchPolicy: 'no-cache',
      errorPolicy: 'none',
      context: besideScreens,
    });
    const roles = data?.Roles?.Roles;
    if (!roles?.length) return;
    apply(roles);
    await setItem(KEY, { roles, fetchedAt: Date.now() });
  } catch {
    await loadCachedRoles();
  }
}

// No screen uses what follows.

const STALE_AFTER = 86_400_000;

export async function fetchRolesIfStale(): Promise<void> {
  const cached = await getItem<Cached>(KEY);
  if (!cached?.fetchedAt || Date.now() - cached.fetchedAt > STALE_AFTER) await fetchAndCacheRoles();
  else apply(cached.roles);
}

import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useEffect, useMemo, useState, useSyncExternalStore } from 'react';

import { failureOf } from '@/graphql/failure';
import { contains, termOf } from '@/graphql/filters';
import { MY_ROLE_INFO } from '@/graphql/me';
import { useDebounced } from '@/hooks/useDebounced';
import { useRead } from '@/hooks/useRead';
import type { Me } from '@/utils/me';

import { MY_DESCENDANTS, MY_DIRECT_DESCENDANTS, type Member } from './documents';
import { Tree, type ReadLevel } from './tree';

const levelsOf =
  (client: ApolloClient, rootId: string): ReadLevel =>
  async (ParentId, Skip) => {
    const Args = {
      ExcludeRole: 'User',
      SortByRole: true,
      ...(ParentId === rootId && !Skip && { IncludeSelfCount: true }),
    };
    const { data, error } = await client.query({
      query: MY_DIRECT_DESCENDANTS,
      variables: { ParentId, Filters: { Pagination: { Skip, Count: 100 }, Args } },
      fetchPolicy: 'no-cache',
      context: { repeat: true },
    });
    const level = data?.MyDirectDescendants;
    if (!level?.Hierarchys && failureOf(error)) throw error;
    return { count: level?.Count ?? 0, members: level?.Hierarchys ?? [] };
  };

const rootOf = ({ Id, UserName, FullName, Role, Mobile, Email, Status, PosId, ProfImg }: Me): Member => ({
  UserId: Id,
  UserName,
  User: { FullName, Role, Mobile, Email, Status, PosId, ProfImg },
});

/** The signed-in user's tree, with its first level on its way. It lives as long as its screen. */
export function useTree(me: Me) {
  const client = useApolloClient();
  const [{ tree, first }] = useState(() => ({
    tree: new Tree(rootOf(me), levelsOf(client, me.Id)),
    first: rootOf(me),
  }));
  const entries = useSyncExternalStore(tree.subscribe, () => tree.entries);
  useEffect(() => {
    if (!tree.entries.get(first.UserId ?? '')?.children) void tree.loadChildren(first);
  }, [tree, first]);

  const { answer } = useRead(MY_ROLE_INFO, undefined, { fetchPolicy: 'cache-first' });
  const CustomRoleDispName = answer?.CustomRoleDispName;
  const data = entries.get(me.Id)?.data ?? first;
  const root = useMemo(
    () => ({ ...data, User: { ...data.User, CustomRoleDispName } }),
    [data, CustomRoleDispName],
  );
  return { tree, entries, root };
}

/** The people below whose user name holds the text, once the typing has paused. */
export function useSearch(text: string) {
  const wanted = termOf(text);
  const settled = useDebounced(wanted);
  const asks = wanted !== '' && wanted === settled;
  const found = useRead(
    MY_DESCENDANTS,
    {
      Filters: {
        Conditions: contains('UserName', wanted),
        Limit: 50,
        Args: { ExcludeRole: 'User', IncludeDescendantCount: true },
      },
    },
    { skip: !asks, fetchPolicy: 'no-cache' },
  );
  if (asks) return found;
  // Nobody is looked for by blanks.
  return { ...found, state: wanted ? ('loading' as const) : ('empty' as const), rows: [] };
}

import { useApolloClient } from '@apollo/client/react';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';

import { failureOf } from '@/graphql/failure';

import { MY_DIRECT_DESCENDANTS, type Reportee } from './documents';
import { levelOf } from './status';

/** The people directly below somebody. Without `rows` and no longer `loading`, they could not be read. */
export type Level = { rows?: Reportee[]; expanded?: boolean; loading?: boolean };

/** One line of the tree as it is listed. Without a `person` it stands for a team that turned out empty. */
export type Line = { key: string; depth: number; person?: Reportee };

/** The open part of the tree from top to bottom. Nobody is listed below themselves, whatever the server says. */
export function linesOf(levels: Record<string, Level>, path: string[]): Line[] {
  const { rows, expanded } = levels[path.at(-1) ?? ''] ?? {};
  if (!rows || !expanded) return [];
  const depth = path.length - 1;
  if (!rows.length) return depth ? [{ key: `${path.join('/')}/`, depth }] : [];
  return rows.flatMap((person) => {
    const userId = person.UserId ?? '';
    const below = [...path, userId];
    return path.includes(userId) ? [] : [{ key: below.join('/'), depth, person }, ...linesOf(levels, below)];
  });
}

const Filters = {
  Pagination: { Skip: 0, Count: 40 },
  Args: { IncludeDescendantCount: true, EmployeeOnly: true },
};

/** The employees below a user, read one level at a time and kept by the `UserId` above them. */
export function useTree(rootId: string | null | undefined) {
  const client = useApolloClient();
  const [levels, setLevels] = useState<Record<string, Level>>({});
  // Answers that were asked for before a refresh belong to a tree that is gone.
  const round = useRef(0);

  const read = useCallback(
    async (ParentId: string) => {
      const asked = round.current;
      const { data, error } = await client
        .query({
          query: MY_DIRECT_DESCENDANTS,
          variables: { ParentId, Filters },
          fetchPolicy: 'no-cache',
          context: { repeat: true },
        })
        .catch((failure: Error) => ({ data: undefined, error: failure }));
      if (asked !== round.current) return;
      const level = failureOf(error)
        ? {}
        : { rows: levelOf(data?.MyDirectDescendants?.Hierarchys ?? [], ParentId), expanded: true };
      setLevels((known) => ({ ...known, [ParentId]: level }));
    },
    [client],
  );

  useEffect(() => {
    if (rootId) void read(rootId);
  }, [read, rootId]);

  const lines = useMemo(() => (rootId ? linesOf(levels, [rootId]) : []), [levels, rootId]);
  const toggle = useCallback(
    (userId: string, level?: Level) => {
      if (level?.loading) return;
      const next = level?.rows ? { ...level, expanded: !level.expanded } : { loading: true };
      setLevels((known) => ({ ...known, [userId]: next }));
      if (!level?.rows) void read(userId);
    },
    [read],
  );

  const root = rootId ? (levels[rootId] ?? { loading: true }) : { rows: [] };
  return {
    levels,
    top: root.rows,
    lines,
    reading: {
      state: root.loading ? ('loading' as const) : root.rows ? ('content' as const) : ('failed' as const),
      reload: async () => {
        round.current += 1;
        setLevels({});
        if (rootId) await read(rootId);
      },
    },
    toggle,
  };
}

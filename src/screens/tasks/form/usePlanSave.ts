import { useApolloClient } from '@apollo/client/react';

import { isSince, readRows } from '@/graphql/readRows';
import { useSave } from '@/hooks/useSave';
import { equals } from '@/utils/string';

import { INSERTMYTASKSCHEDULE, MYTASKSCHEDULES } from '../documents';
import type { planInput } from './planInput';

type Plan = ReturnType<typeof planInput>;

const idsOf = (users: readonly { Id: string }[] | null | undefined) => users?.map(({ Id }) => Id).sort();

/** Saves a new plan, or a stored one, whose `Id` the input names. */
export function usePlanSave(isStored: boolean) {
  const client = useApolloClient();
  const [change, changing] = useSave(INSERTMYTASKSCHEDULE, { repeat: true });
  const [insert, inserting] = useSave(INSERTMYTASKSCHEDULE, {
    find: async ({ Input }, sentAt) => {
      const { Name, Type, Users } = Input as Plan;
      const newest = await readRows(client, MYTASKSCHEDULES, {
        Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
        Pagination: { Skip: 0, Count: 10 },
      });
      return newest?.filter(
        (plan) =>
          plan.Name === Name?.trim() &&
          plan.Type === Type &&
          equals(idsOf(plan.Users), idsOf(Users)) &&
          isSince(plan.CreatedAt, sentAt),
      );
    },
    correct: ({ Id }, { Input }) => change({ Input: { ...(Input as Plan), Id } }),
  });
  return [isStored ? change : insert, changing || inserting] as const;
}

import { useApolloClient } from '@apollo/client/react';
import dayjs from 'dayjs';

import type { Filters } from '@/graphql/filters';
import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';
import { getMomentDate } from '@/utils/dates';

import { CREATE_MEETING, MEETINGS, type MeetingRow } from './documents';

export type MadeMeeting = Pick<MeetingRow, 'Id' | 'Title' | 'MeetingDate' | 'QrToken' | 'IsActive'>;

const newest: Filters = { Sort: [{ Field: 'CreatedAt', Order: 'desc' }], Pagination: { Skip: 0, Count: 10 } };

/** A meeting's code is shown only once. So one whose answer was lost is looked for, and not made a second time. */
export function useMeetingSave() {
  const client = useApolloClient();
  return useSave(CREATE_MEETING, {
    silent: true,
    find: async ({ input: { Title, Description = null, MeetingDate } }) => {
      const { data, error } = await client.query({
        query: MEETINGS,
        variables: { filters: newest },
        fetchPolicy: 'no-cache',
        context: { silent: true },
      });
      const rows = error ? undefined : (data?.Meetings?.Meetings ?? []);
      return rows
        ?.filter(
          (row) =>
            row.IsActive &&
            row.Title?.trim() === Title.trim() &&
            dayjs(row.MeetingDate).isSame(MeetingDate, 'second'),
        )
        .map((row) => ({ ...row, Description, CreatedAt: null }));
    },
    question: (found) => ({
      title: 'Create another meeting?',
      text: i18n.t('"{{title}}" on {{date}} was created, although no answer came. It stands in the list.', {
        title: found?.Title,
        date: getMomentDate(found?.MeetingDate, 'DD MMM YYYY, hh:mm A'),
      }),
      again: 'Create another',
    }),
  });
}

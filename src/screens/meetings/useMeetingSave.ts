import { useApolloClient } from '@apollo/client/react';
import dayjs from 'dayjs';
import { useRef, useState } from 'react';

import { useSave } from '@/hooks/useSave';

import { CREATE_MEETING, MEETINGS, type MeetingRow } from './documents';

type Input = Record<'Title' | 'Description' | 'Location' | 'MeetingDate', string>;
export type MadeMeeting = Pick<MeetingRow, 'Id' | 'Title' | 'MeetingDate' | 'QrToken' | 'IsActive'>;
type Made = { meeting?: MadeMeeting | null; error?: unknown };

/** A meeting's code is shown only once. So one whose answer was lost is looked for, and not made a second time. */
export function useMeetingSave() {
  const client = useApolloClient();
  const [send] = useSave(CREATE_MEETING, { silent: true });
  const [saving, setSaving] = useState(false);
  const inDoubt = useRef(false);

  async function find({ Title, MeetingDate }: Input) {
    const { data } = await client
      .query({
        query: MEETINGS,
        variables: {
          filters: { Sort: [{ Field: 'CreatedAt', Order: 'desc' }], Pagination: { Skip: 0, Count: 10 } },
        },
        fetchPolicy: 'no-cache',
        context: { silent: true },
      })
      .catch(() => ({ data: undefined }));
    return (data?.Meetings?.Meetings ?? []).find(
      (row) =>
        row.IsActive &&
        row.Title?.trim() === Title.trim() &&
        dayjs(row.MeetingDate).isSame(MeetingDate, 'second'),
    );
  }

  async function make(input: Input): Promise<Made> {
    const earlier = inDoubt.current && (await find(input));
    if (earlier) return { meeting: earlier };
    const outcome = await send({ input });
    if (outcome.ok) return { meeting: outcome.data.CreateMeeting };
    if (outcome.unanswered) inDoubt.current = true;
    return { error: outcome.error };
  }

  async function save(input: Input) {
    setSaving(true);
    const made = await make(input).finally(() => setSaving(false));
    if (made.meeting) inDoubt.current = false;
    return made;
  }

  return [save, saving] as const;
}

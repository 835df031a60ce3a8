import type { VariablesOf } from 'gql.tada';

import type { Filters } from '@/graphql/filters';
import { storedIn } from '@/graphql/trace';
import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';

import { CREATE_MEETING, MEETINGS, type MeetingRow } from './documents';

export type MadeMeeting = Pick<MeetingRow, 'Id' | 'Title' | 'MeetingDate' | 'QrToken' | 'IsActive'>;

const newest: Filters = { Sort: [{ Field: 'CreatedAt', Order: 'desc' }], Pagination: { Skip: 0, Count: 10 } };

/** A meeting's code is shown only once. So one whose answer was lost is looked for, and not made a second time. */
export function useMeetingSave() {
  const [create, creating] = useSave(CREATE_MEETING, { silent: true });
  const save = (variables: VariablesOf<typeof CREATE_MEETING>) => {
    const { Title, MeetingDate } = variables.input;
    return create(variables, {
      label: i18n.t('Meeting "{{title}}"', { title: Title }),
      subject: Title,
      find: storedIn(MEETINGS, { filters: newest }, { Title, MeetingDate, IsActive: true }),
    });
  };
  return [save, creating] as const;
}

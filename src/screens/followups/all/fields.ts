import dayjs from 'dayjs';

import type { PanelField } from '@/components/forms/filterPanel/fields';

import { MYDESCENDANTS } from '../shared/documents';
import { FOLLOWUPSTATUSS } from '../view/documents';

const earliest = () => dayjs().subtract(600, 'day').startOf('day').hour(6).toDate();

/** The filter of the follow-up list, for the signed-in user of that name. */
export function fieldsFor(userName: string): PanelField[] {
  return [
    {
      type: 'DateRange',
      name: 'UpdatedAt',
      label: 'Select Date',
      // Only shown on the chip: without a choice the list has no date limit. It ends today, also when the list stays
      // open overnight: whoever applied an older end would miss the newest follow-ups.
      get defaultValue() {
        return { startDate: earliest(), endDate: new Date() };
      },
      get minDate() {
        return earliest();
      },
    },
    {
      type: 'AsyncSelect',
      name: 'Status',
      label: 'Status',
      query: FOLLOWUPSTATUSS,
      itemKey: 'Name',
      display: ['Name'],
      terms: true,
    },
    {
      type: 'AsyncSelect',
      name: 'Assignee',
      filName: 'Owner.UserName',
      label: 'Assignee',
      query: MYDESCENDANTS,
      itemKey: 'UserName',
      display: ['UserName'],
    },
    {
      type: 'Select',
      name: 'MyFollowups',
      filName: 'Owner.UserName',
      label: 'MyFollowups',
      options: [{ label: 'My Followups Only', value: userName }],
    },
  ];
}

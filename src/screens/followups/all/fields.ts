import dayjs from 'dayjs';

import type { PanelField } from '@/components/forms/filterPanel/fields';

import { MYDESCENDANTS } from '../shared/documents';
import { FOLLOWUPSTATUSS } from '../view/documents';

/** The filter of the follow-up list, for the signed-in user of that name. */
export function fieldsFor(userName: string): PanelField[] {
  const endDate = new Date();
  // Only shown on the chip: without a choice the list has no date limit.
  const startDate = dayjs(endDate).subtract(600, 'day').startOf('day').hour(6).toDate();
  return [
    {
      type: 'DateRange',
      name: 'UpdatedAt',
      label: 'Select Date',
      defaultValue: { startDate, endDate },
      minDate: startDate,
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

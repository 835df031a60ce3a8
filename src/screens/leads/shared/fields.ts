import dayjs from 'dayjs';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { MYCONTACTS, MYUSERS, PRODUCTTYPES, USERS } from '@/graphql/queries';

import { ALLLEADSTATUSS } from './documents';

const earliest = () => dayjs().subtract(600, 'day').startOf('day').hour(6).toDate();

/** What lists of leads can be narrowed by. */
export const fields: PanelField[] = [
  {
    type: 'DateRange',
    label: 'Select Date',
    name: 'UpdatedAt',
    // Only shown: without a choice all leads are listed, however old. It ends today, also when the app stays open for
    // days: whoever applied an older end would miss the newest leads.
    get defaultValue() {
      return { startDate: earliest(), endDate: new Date() };
    },
    get minDate() {
      return earliest();
    },
  },
  {
    type: 'AsyncSelect',
    label: 'Assignee',
    name: 'Assignee',
    filName: 'Owner.UserName',
    query: USERS,
    itemKey: 'UserName',
    display: ['UserName', 'FullName'],
    role: 'BL',
  },
  {
    type: 'AsyncSelect',
    label: 'Status',
    name: 'Status',
    query: ALLLEADSTATUSS,
    itemKey: 'Name',
    display: ['Name'],
    terms: true,
  },
  {
    type: 'AsyncSelect',
    label: 'Product Type',
    name: 'ProductType',
    query: PRODUCTTYPES,
    itemKey: 'Name',
    display: ['Name'],
    terms: true,
  },
  {
    type: 'AsyncSelect',
    label: 'Referrer',
    name: 'Referrer',
    filName: 'Referrer.UserName',
    query: MYUSERS,
    itemKey: 'UserName',
    display: ['UserName', 'FullName'],
    role: 'BL',
  },
  {
    type: 'AsyncSelect',
    label: 'Contact',
    name: 'Contact.Id',
    query: MYCONTACTS,
    itemKey: 'Id',
    display: ['FullName', 'Pan', 'Mobile'],
    dispQuery: 'Contact',
    operation: 'ilike',
  },
  {
    type: 'Select',
    label: 'Role',
    name: 'Role',
    filName: 'Referrer.Role',
    options: [
      { label: 'User', value: 'User' },
      { label: 'Ruzuraroer', value: 'Tc' },
      { label: 'Pos', value: 'Pos' },
    ],
    role: 'BL',
  },
];

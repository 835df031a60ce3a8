import dayjs from 'dayjs';

import type { PanelField } from '@/components/forms/filterPanel/fields';
import { INSURERS, MYUSERS, PRODUCTSUBTYPES } from '@/graphql/queries';

const statuses = [
  'Pending',
  'In Progress',
  'Quote Sent',
  'Payment Link Sent',
  'Policy Issued',
  'Payout Approval',
  'Approved',
  'Completed',
  'Not Interested',
  'Could Not Process',
  'Cancelled',
  'Switch off/Invalid',
];

/** What the renewals can be narrowed by. */
export function renewalFields(): PanelField[] {
  const today = dayjs();
  const inDays = (days: number) => today.add(days, 'day').toDate();
  return [
    {
      type: 'DateRange',
      label: 'Expiry Date',
      name: 'PolicyExpiry',
      defaultValue: { startDate: inDays(0), endDate: inDays(30) },
      minDate: inDays(0),
      maxDate: inDays(90),
      // A key below 0 counts forward; the `endKey` takes today in.
      buttons: [7, 30, 90].map((days) => ({ key: -days, endKey: 1, label: `Next ${days} days` })),
    },
    {
      type: 'AsyncSelect',
      label: 'Insurer',
      name: 'Insurer',
      query: INSURERS,
      itemKey: 'Name',
      display: ['Name'],
    },
    {
      type: 'AsyncSelect',
      label: 'Vehicle Type',
      name: 'SubType',
      query: PRODUCTSUBTYPES,
      itemKey: 'Name',
      display: ['Name'],
      terms: true,
      conditions: ['Type,=,Motor Insurance'],
    },
    {
      type: 'Select',
      label: 'Renewal Status',
      name: 'RenewalStatus',
      filName: 'RenewalMotor.Lead.Status',
      options: [
        { label: '(No Renewal)', value: 'null' },
        ...statuses.map((value) => ({ label: value, value })),
      ],
    },
    {
      type: 'AsyncSelect',
      label: 'Referrer',
      name: 'Referrer',
      filName: 'Lead.Referrer.UserName',
      query: MYUSERS,
      itemKey: 'UserName',
      display: ['UserName', 'FullName'],
      role: 'BL',
    },
  ];
}

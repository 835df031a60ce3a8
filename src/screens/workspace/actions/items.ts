import { palette } from '@/theme/palette';

import type { Look } from '../shared/tiles';

export type DailyActionItem = Look & {
  id: number;
  label: string;
  /** Of two lines, for a grid. */
  gridLabel?: string;
  /** A sample, shown until the real one arrives. `desc` begins with it. */
  count: number;
  desc: string;
};

export const DAILY_ACTION_ITEMS: readonly DailyActionItem[] = [
  {
    id: 1,
    label: 'Customers with 1 Lumora',
    gridLabel: 'Customers\nwith 1 Lumora',
    count: 12,
    desc: '12 customers need 1 more lumora',
    color: palette.orange500,
    bg: '#fff0e6',
    icon: 'target',
  },
  {
    id: 2,
    label: 'Customers with 2 Lumoras',
    gridLabel: 'Customers\nwith2 Lumoras',
    count: 8,
    desc: '8 customers ready for next lumora',
    color: '#e84393',
    bg: '#fde9f3',
    icon: 'check-circle',
  },
  {
    id: 3,
    label: 'Lumora Care – Health',
    gridLabel: 'Lumora\nCare Health',
    count: 4,
    desc: '4 customers eligible today',
    color: palette.leaf,
    bg: '#e8f9ef',
    icon: 'heart',
  },
  {
    id: 4,
    label: 'Lumora Care – Life',
    gridLabel: 'Lumora\nCare Life',
    count: 6,
    desc: '6 customers eligible today',
    color: '#4f6ef7',
    bg: '#eef0fb',
    icon: 'shield',
  },
  {
    id: 5,
    label: 'Lumora Guard',
    count: 5,
    desc: '5 customers eligible today',
    color: palette.violet500,
    bg: '#f4f0fd',
    icon: 'shield',
  },
  {
    id: 7,
    label: 'Referral Customers Pending',
    count: 9,
    desc: '9 referrals available for meeting',
    color: palette.amber500,
    bg: '#fef9e6',
    icon: 'users',
  },
  {
    id: 8,
    label: 'Customer Service Meetings Due',
    count: 7,
    desc: '7 service meetings scheduled',
    color: palette.primary,
    bg: '#eaeafb',
    icon: 'calendar',
  },
  {
    id: 9,
    label: 'Follow-up Meetings Due (FTD)',
    count: 11,
    desc: '11 follow-ups due today',
    color: palette.orange500,
    bg: '#fff0e6',
    icon: 'clock',
  },
  {
    id: 10,
    label: 'Lumora Review Meetings Pending',
    count: 5,
    desc: '5 reviews awaiting completion',
    color: palette.violet500,
    bg: '#f4f0fd',
    icon: 'activity',
  },
  {
    id: 11,
    label: 'Lead Generation Activities Planned',
    count: 4,
    desc: '4 activities planned today',
    color: palette.leaf,
    bg: '#e8f9ef',
    icon: 'lightbulb',
  },
  {
    id: 12,
    label: 'Prospects Available for Meeting',
    count: 10,
    desc: '10 prospects ready to meet',
    color: '#4f6ef7',
    bg: '#eef0fb',
    icon: 'user-check',
  },
  {
    id: 13,
    label: 'Customers with Policy/SIP Lapse',
    count: 6,
    desc: '6 customers have a lapsed policy or SIP',
    color: palette.red500,
    bg: '#feeaea',
    icon: 'alert-triangle',
  },
  {
    id: 14,
    label: 'Customers Having Renewals Due This Month',
    count: 9,
    desc: '9 renewals due this month',
    color: palette.cyan500,
    bg: '#e0f9fd',
    icon: 'refresh-cw',
  },
  {
    id: 15,
    label: 'Customers with Renewal Dues Next Month',
    count: 5,
    desc: '5 renewals due next month',
    color: palette.violet500,
    bg: '#f4f0fd',
    icon: 'calendar',
  },
  {
    id: 16,
    label: 'Customer Meeting for Referral',
    count: 7,
    desc: '7 customers ready for a referral meeting',
    color: palette.leaf,
    bg: '#e8f9ef',
    icon: 'user-plus',
  },
  {
    id: 17,
    label: 'Customers Inactive for 6 Months',
    count: 4,
    desc: '4 customers inactive for 6 months',
    color: '#9ca3af',
    bg: '#f1f2f4',
    icon: 'moon',
  },
];

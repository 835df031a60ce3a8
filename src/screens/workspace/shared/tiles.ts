import { palette } from '@/theme/palette';
import { AMBER, GREEN, NAVY, ORANGE, type IconName } from '@/theme/workspace';

/** A label of two lines as a screen reader speaks it. */
export const oneLine = (label: string): string => label.replaceAll('\n', ' ');

export type Look = { icon: IconName; color: string; bg: string };

export const QUICK_ACTIONS: readonly (Look & { label: string; image: string; action: string })[] = [
  {
    label: 'Lead\nManagement',
    icon: 'users',
    image: 'user.png',
    color: NAVY,
    bg: '#eef0fb',
    action: 'app:MyLeads',
  },
  {
    label: 'Calendar\n& Tasks',
    icon: 'calendar',
    image: 'pad.png',
    color: '#4f6ef7',
    bg: '#e0f9fd',
    action: 'app:TaskView',
  },
  {
    label: 'Recommend\nSolutions',
    icon: 'lightbulb',
    image: 'bulb.png',
    color: AMBER,
    bg: '#fff8e6',
    action: 'prospect:add-prospect',
  },
  {
    label: 'Update\nCustomers',
    icon: 'users',
    image: 'user.png',
    color: GREEN,
    bg: '#e8f8ee',
    action: 'more:customer-meeting',
  },
  {
    label: 'Add\nProspects',
    icon: 'phone-call',
    image: 'pad.png',
    color: palette.pink500,
    bg: '#fde9f3',
    action: 'prospect:follow-ups',
  },
  {
    label: 'Contest &\nPromotions',
    icon: 'upload',
    image: 'mic.png',
    color: palette.cyan500,
    bg: '#e0f9fd',
    action: 'prospect:upload-contacts',
  },
  {
    label: 'Hot\nPicks',
    icon: 'zap',
    image: 'hotpicks.png',
    color: palette.orange500,
    bg: '#fff1e6',
    action: 'quick:hot-picks',
  },
  {
    label: 'Learning &\nDevelopment',
    icon: 'book-open',
    image: 'learning.png',
    color: palette.violet500,
    bg: '#f3e8ff',
    action: 'quick:learning-development',
  },
];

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

type LumoraProduct = {
  key: string;
  name: string;
  badge: string;
  badgeColor: string;
  badgeBg: string;
  icon: IconName;
  desc: string;
};

export const LUMORA_PRODUCTS: readonly LumoraProduct[] = [
  {
    key: 'accelerator',
    name: 'Lumora\nGrow',
    badge: 'Wealth',
    badgeColor: '#4f6ef7',
    badgeBg: '#eef0fb',
    icon: 'zap',
    desc: 'High-growth SIP with big tax perks',
  },
  {
    key: 'protect',
    name: 'Lumora\nCare Health',
    badge: 'Protection',
    badgeColor: GREEN,
    badgeBg: '#e8f9ef',
    icon: 'shield',
    desc: 'Complete term life cover with illness rider',
  },
  {
    key: 'assure',
    name: 'Lumora\nSecure Life',
    badge: 'Assured',
    badgeColor: palette.violet500,
    badgeBg: '#f4f0fd',
    icon: 'check-circle',
    desc: 'Guaranteed returns with life cover plan',
  },
  {
    key: 'funding',
    name: 'Lumora\nCredit Loans',
    badge: 'Funding',
    badgeColor: ORANGE,
    badgeBg: '#fff0e6',
    icon: 'dollar-sign',
    desc: 'Quick personal loans at low interest rates',
  },
  {
    key: 'shield',
    name: 'Lumora\nGuard General',
    badge: 'Health',
    badgeColor: '#e84393',
    badgeBg: '#fde9f3',
    icon: 'heart',
    desc: 'Complete family health cover, cashless claims',
  },
];

export const PRODUCT_FILTERS = [
  { key: 'all', label: 'All', icon: 'users', color: NAVY },
  { key: 'mf', label: 'MF', icon: 'trending-up', color: AMBER },
  { key: 'motor', label: 'Motor', icon: 'truck', color: palette.violet500 },
  { key: 'health', label: 'Health', icon: 'heart', color: palette.sky500 },
  { key: 'life', label: 'Life', icon: 'shield', color: GREEN },
] as const;

export type ProductFilter = (typeof PRODUCT_FILTERS)[number]['key'];

export const LABEL_TO_FILTER: Record<string, ProductFilter> = {
  'Lumora Care – Health': 'health',
  'Lumora Care – Life': 'life',
  'Customer Service Meetings': 'all',
};

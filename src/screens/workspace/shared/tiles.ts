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

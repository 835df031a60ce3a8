import { palette } from '@/theme/palette';
import { AMBER, GREEN, ORANGE } from '@/theme/workspace';

// The platform has no figures for this page yet: these are the same for everybody and for every period.

export const BLUE = '#4f6ef7';
const VIOLET = palette.violet500;

export const EARNINGS = [
  { month: 'Feb', rupees: 42_000 },
  { month: 'Mar', rupees: 38_000 },
  { month: 'Apr', rupees: 55_000 },
  { month: 'May', rupees: 50_000 },
  { month: 'Jun', rupees: 72_000 },
  { month: 'Jul', rupees: 88_450 },
];

export const WEEK = [
  { day: 'Mon', meetings: 3, prospects: 5 },
  { day: 'Tue', meetings: 5, prospects: 8 },
  { day: 'Wed', meetings: 2, prospects: 3 },
  { day: 'Thu', meetings: 6, prospects: 9 },
  { day: 'Fri', meetings: 4, prospects: 6 },
  { day: 'Sat', meetings: 3, prospects: 7 },
];

export const GOALS = [
  { label: 'EARNINGS', value: '₹88,450', of: 'of ₹1,50,000', pct: 59, color: BLUE },
  { label: 'MEETINGS', value: '28', of: 'of 40', pct: 70, color: GREEN },
  { label: 'NEW CUSTOMERS', value: '12', of: 'of 20', pct: 60, color: ORANGE },
  { label: 'SIP ACCOUNTS', value: '7', of: 'of 15', pct: 47, color: VIOLET },
];

export const PENDING = [
  { label: 'SIP Commission', amount: '₹6,800' },
  { label: 'Insurance', amount: '₹4,900' },
  { label: 'Loan', amount: '₹2,500' },
];

export const INCENTIVES = [
  { label: 'Performance Bonus', amount: '₹5,000', pct: 80, color: AMBER },
  { label: 'Referral Incentive', amount: '₹2,250', pct: 60, color: VIOLET },
  { label: 'Contest Prize', amount: '₹1,500', pct: 100, color: GREEN },
];

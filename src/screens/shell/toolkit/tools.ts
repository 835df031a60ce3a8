import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';
import type { Place } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';

export type Tool = Place & {
  label: string;
  text: string;
  iconName: IconName;
  /** Who gets the tile; everybody, without it. */
  isFor?: (role: string) => boolean;
};

type Group = { title: string; colors: readonly [string, string]; tools: Tool[] };

const work: Tool[] = [
  {
    label: 'Advisor Workspace',
    text: 'Daily actions, prospects and goals',
    screen: 'Orbisk',
    iconName: 'briefcase',
  },
  { label: 'FollowUps', text: 'View and Manage Follow-ups', screen: 'FollowUps', iconName: 'refresh' },
  { label: 'Tasks', text: 'Assign_and_View_Tasks', screen: 'TaskView', iconName: 'checkbox' },
  { label: 'My Goal', text: 'Earnings and campaign activities', screen: 'GoalView', iconName: 'flag' },
  {
    label: 'Referral Approvals',
    text: 'People waiting for your approval',
    screen: 'ApproveReferral',
    iconName: 'person-add',
  },
  {
    label: 'Approvals',
    text: 'Invoices and payouts to decide',
    screen: 'AccountingApprovals',
    iconName: 'checkmark-done-circle',
    // Reviewers and approvers are accountants and those above them.
    isFor: (role) => isRoleGreaterOrEqual(role, 'Accountant'),
  },
];

const sell: Tool[] = [
  { label: 'Loans', text: 'Personal, home and business', screen: 'Pos', iconName: 'cash' },
  {
    label: 'Insurance',
    text: 'Life, health, motor and more',
    screen: 'Insurance',
    iconName: 'shield-checkmark',
  },
  {
    label: 'Credit Cards',
    text: 'Free cards with rewards',
    screen: 'CreditCardDashboard',
    iconName: 'card',
  },
  {
    label: 'Equity',
    text: 'Refer a share investor',
    screen: 'EquityForm',
    iconName: 'trending-up',
    isFor: (role) => isRoleGreaterOrEqual(role, 'POS'),
  },
  {
    label: 'Bonds',
    text: 'Government and company bonds',
    screen: 'BondsForm',
    iconName: 'ribbon',
    isFor: (role) => isRoleGreaterOrEqual(role, 'POS'),
  },
  { label: 'Products', text: 'All products on one page', screen: 'Products', iconName: 'grid' },
];

const invest: Tool[] = [
  {
    label: 'Invest',
    text: 'Your portfolio, funds and orders',
    screen: 'Investment',
    iconName: 'trending-up',
  },
  {
    label: 'Mutual Funds',
    text: 'Portfolios, reports and research',
    screen: 'MutualFunds',
    iconName: 'pie-chart',
  },
  {
    label: 'Goal Planner',
    text: 'From a goal to a basket of funds',
    screen: 'MfGoalPlanner',
    iconName: 'flag',
  },
  {
    label: 'Calculators',
    text: 'Plan investments, loans and taxes',
    screen: 'Calc',
    iconName: 'calculator',
  },
];

const makesCalls = (role: string) => isRoleGreaterOrEqual(role, 'TC');

const calls: Tool[] = [
  {
    label: 'Renewals',
    text: 'Policies that end soon',
    screen: 'RenewalsDashboard',
    iconName: 'sync-circle',
  },
  {
    label: 'Lead Calls',
    text: 'Dial your leads by status',
    screen: 'LeadDash',
    iconName: 'call',
    isFor: makesCalls,
  },
  {
    label: 'Campaign Calls',
    text: 'Dial your campaign contacts',
    screen: 'CampTcDash',
    iconName: 'megaphone',
    isFor: makesCalls,
  },
  {
    label: 'Campaign Call List',
    text: 'Totals, updates and companies',
    screen: 'CampTcCallList',
    iconName: 'list',
    isFor: makesCalls,
  },
];

const earn: Tool[] = [
  {
    label: 'Ledger & Taxes',
    text: 'Loyalty points and TDS forms',
    screen: 'LedgerTaxes',
    iconName: 'receipt',
    isFor: (role) => isRoleGreaterOrEqual(role, 'POS'),
  },
  { label: 'Refer & Earn', text: 'Share your link, earn rewards', screen: 'Refer', iconName: 'gift' },
  {
    label: 'Training',
    text: 'Courses, live sessions and the test',
    screen: 'Course',
    iconName: 'school',
    isFor: (role) => isRoleGreaterOrEqual(role, 'POS'),
  },
];

const groups: Group[] = [
  { title: 'Work', colors: [palette.primary, '#3F40BA'], tools: work },
  { title: 'Sell', colors: ['#ff9a62', '#e8505b'], tools: sell },
  { title: 'Invest', colors: ['#34c98e', '#0b8a6a'], tools: invest },
  { title: 'Calls', colors: ['#9b7bf7', '#5f3dc4'], tools: calls },
  { title: 'Earn and learn', colors: ['#f7c044', '#d97d0d'], tools: earn },
];

/** The groups that hold something for this role. */
export const toolsFor = (role: string): Group[] =>
  groups
    .map((group) => ({ ...group, tools: group.tools.filter(({ isFor }) => isFor?.(role) ?? true) }))
    .filter(({ tools }) => tools.length > 0);

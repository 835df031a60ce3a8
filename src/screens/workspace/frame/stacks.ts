import type { IconName } from '@/theme/workspace';

import type { Person } from '../followups/plan';
import type { FollowupRow } from '../followups/rows';
import type { Prospect } from '../prospects/documents';

/** A closed SIP knows only the identifier and the name of its customer. */
export type Customer = {
  id: string;
  name: string;
  mobile?: string;
  email?: string;
  hasMf?: boolean;
  hasMotor?: boolean;
  hasLife?: boolean;
  hasHealth?: boolean;
};

/** The parameters of each page. They are no routes of the main app, which has its own "AddFollowup" and "Followups". */
export type Pages = {
  HomeHome: undefined;
  PerformanceHome: undefined;
  MoreHome: undefined;
  CustomerMeeting: undefined;
  HelpSupport: undefined;

  ProspectsHome: undefined;
  AddProspect: { editContact?: Prospect } | undefined;
  UploadContacts: undefined;
  ProspectsList: undefined;
  Meetings: { onlyType?: string } | undefined;
  Followups: { today?: boolean } | undefined;
  ContactFollowups: { contact?: Person };
  AddFollowup: { presetContact?: Person; presetType?: string } | undefined;
  ProspectDetail: { prospect: FollowupRow };

  CustomersHome: { initialFilter?: string; crossSell?: string } | undefined;
  CustomerDetail: { customer: Customer };
  FreshCustomer: { customer: Customer };
  DailyActions: undefined;
  DAClosedSips: undefined;

  MonthlyGoals: undefined;
  MonthlyProgress: undefined;
  GoalApprovals: undefined;
  Recruitment: undefined;
  ReviewLp: { userId?: string; title?: string; role?: string; mobile?: string } | undefined;
  MyEarnings: undefined;
};

export type PageName = keyof Pages;

/** What a page receives. Its parameters are always a record. */
export type PageProps<Name extends PageName> = { route: { key: string; params: NonNullable<Pages[Name]> } };

type Stack = { label: string; icon: IconName; pages: readonly [first: PageName, ...PageName[]] };

export const STACKS = {
  home: { label: 'Home', icon: 'home', pages: ['HomeHome'] },
  prospects: {
    label: 'Prospects',
    icon: 'user-plus',
    pages: [
      'ProspectsHome',
      'AddProspect',
      'UploadContacts',
      'ProspectsList',
      'Meetings',
      'Followups',
      'ContactFollowups',
      'AddFollowup',
      'ProspectDetail',
    ],
  },
  customers: {
    label: 'Customers',
    icon: 'user-check',
    pages: ['CustomersHome', 'CustomerDetail', 'FreshCustomer', 'AddFollowup'],
  },
  performance: { label: 'Performance', icon: 'trending-up', pages: ['PerformanceHome'] },
  more: {
    label: 'More',
    icon: 'more-horizontal',
    pages: [
      'MoreHome',
      'DailyActions',
      'CustomerMeeting',
      'MonthlyGoals',
      'MonthlyProgress',
      'GoalApprovals',
      'Recruitment',
      'ReviewLp',
      'MyEarnings',
      'HelpSupport',
      'DAClosedSips',
      'Followups',
      'Meetings',
      'ProspectsList',
      'CustomersHome',
      'CustomerDetail',
      'FreshCustomer',
      'ProspectDetail',
      'AddProspect',
      'ContactFollowups',
      'AddFollowup',
    ],
  },
} as const satisfies Record<string, Stack>;

export type Tab = keyof typeof STACKS;
export const TABS = Object.keys(STACKS) as Tab[];
export const isTab = (name: string): name is Tab => Object.hasOwn(STACKS, name);

/** Pages of the other tabs that the daily actions open inside "more". */
const DRILL_DOWN: { [Name in PageName]?: string } = {
  Followups: 'DAFollowups',
  Meetings: 'DAMeetings',
  ProspectsList: 'DAProspects',
  CustomersHome: 'DACustomers',
  CustomerDetail: 'DACustomerDetail',
  FreshCustomer: 'DAFreshCustomer',
};

/** The name of a page's route in the stack of a tab. */
export const routeOf = (tab: Tab, page: PageName): string => (tab === 'more' && DRILL_DOWN[page]) || page;

export const holds = (tab: Tab, page: PageName) => (STACKS[tab].pages as readonly PageName[]).includes(page);

/** The tab whose stack holds the page first. */
export const tabOf = (page: PageName): Tab => TABS.find((tab) => holds(tab, page)) ?? 'more';

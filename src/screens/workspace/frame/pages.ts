import type { Loader } from '@/utils/navigation';

import type { PageName, PageProps } from './stacks';

/**
 * To add a page:
 * 1. Write it with a default export. `PageProps<'Name'>` types its parameters, `useWorkspace()` moves it among the
 *    pages, and `useNav()` opens a screen of the main app above the workspace.
 * 2. Name it in `Pages` and in each stack that holds it (stacks.ts), and give it its loader here.
 * 3. Give it a row in e2e/screens/workspace.ts.
 *
 * A page that the daily actions open under a second name ("DAMeetings") stands here once, under its first.
 */
export const pages: { [Name in PageName]: Loader<PageProps<Name>> } = {
  HomeHome: () => import('../home/HomeScreen'),
  PerformanceHome: () => import('../performance/PerformancePage'),
  CustomerMeeting: () => import('../more/meeting/CustomerMeetingPage'),
  HelpSupport: () => import('../more/HelpSupportPage'),
  MoreHome: () => import('../more/MorePage'),

  // Prospects and follow-ups
  ProspectsHome: () => import('../prospects/ProspectsPage'),
  ProspectsList: () => import('../prospects/ProspectsListPage'),
  AddProspect: () => import('../prospects/AddProspectPage'),
  UploadContacts: () => import('../prospects/UploadContactsPage'),
  Followups: () => import('../followups/FollowupsPage'),
  Meetings: () => import('../followups/MeetingsPage'),
  ContactFollowups: () => import('../followups/ContactFollowupsPage'),
  AddFollowup: () => import('../followups/AddFollowupPage'),
  ProspectDetail: () => import('../followups/FollowupDetailView'),

  // Customers and daily actions
  CustomersHome: () => import('../customers/CustomerListPage'),
  CustomerDetail: () => import('../customers/CustomerDetailPage'),
  FreshCustomer: () => import('../customers/FreshCustomerPage'),
  DailyActions: () => import('../actions/DailyActionsPage'),
  DAClosedSips: () => import('../actions/ClosedSipsPage'),

  // Goals, team and earnings
  MonthlyGoals: () => import('../goals/MonthlyGoalsPage'),
  MonthlyProgress: () => import('../goals/MonthlyProgressPage'),
  GoalApprovals: () => import('../goals/GoalApprovalsPage'),
  Recruitment: () => import('../team/RecruitmentPage'),
  ReviewLp: () => import('../team/ReviewLpPage'),
  MyEarnings: () => import('../earnings/MyEarningsPage'),
};

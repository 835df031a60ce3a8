import { isTab, type PageName, type Tab } from './stacks';

/** Where an action's text leads: to a page, to a tab's first page, or to a screen of the main app. */
export type Target = { tab: Tab; page?: PageName; params?: object } | { app: string };

const PROSPECT_PAGE_ROUTES = new Map<string | undefined, PageName>([
  ['add-prospect', 'AddProspect'],
  ['upload-contacts', 'UploadContacts'],
  ['view-prospects', 'ProspectsList'],
  ['meetings', 'Meetings'],
  ['follow-ups', 'Followups'],
]);

const MORE_PAGE_ROUTES = new Map<string | undefined, PageName>([
  ['daily-actions', 'DailyActions'],
  ['customer-meeting', 'CustomerMeeting'],
  ['monthly-goals', 'MonthlyGoals'],
  ['monthly-progress', 'MonthlyProgress'],
  ['goal-approvals', 'GoalApprovals'],
  ['help-support', 'HelpSupport'],
  ['recruitment', 'Recruitment'],
  ['review-lp', 'ReviewLp'],
  ['my-earnings', 'MyEarnings'],
]);

export type ActionText = string | null | undefined;

/** For a tile's text, such as "prospect:add-prospect". Other kinds lead nowhere. */
export function quickTarget(text: ActionText): Target | undefined {
  const [kind, argument = ''] = (text ?? '').split(':');
  if (kind === 'tab' && isTab(argument)) return { tab: argument };
  if (kind === 'prospect') return { tab: 'prospects', page: PROSPECT_PAGE_ROUTES.get(argument) };
  if (kind === 'more') return { tab: 'more', page: MORE_PAGE_ROUTES.get(argument) };
  return kind === 'app' && argument ? { app: argument } : undefined;
}

const inMore = (page: PageName, params?: object): Target => ({ tab: 'more', page, params });

/** For a daily action's text, such as "crosssell:health". The home and the list differ only in what they don't know. */
export function openTarget(text: ActionText, from: Tab): Target {
  const [kind, argument] = (text ?? '').split(':');
  switch (kind) {
    case 'followups':
      return inMore('Followups', { today: true });
    case 'meetings':
      return inMore('Meetings', { onlyType: argument });
    case 'closedsips':
      return inMore('DAClosedSips');
    case 'prospects':
      return inMore('ProspectsList');
    case 'customers':
      return inMore('CustomersHome', { initialFilter: argument || 'all' });
    case 'crosssell':
      return inMore('CustomersHome', { crossSell: argument });
    case 'renewals':
      return { app: 'RenewalsDashboard' };
    default:
      return from === 'home' ? inMore('DailyActions') : inMore('CustomersHome', { initialFilter: 'all' });
  }
}

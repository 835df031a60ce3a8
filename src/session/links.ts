import {
  getActionFromState,
  getStateFromPath,
  type LinkingOptions,
  type NavigatorScreenParams,
} from '@react-navigation/native';
import { Linking, Platform } from 'react-native';

import { isAnythingTyped } from '@/entries/typed';
import { noteSave } from '@/graphql/saves';
import * as push from '@/platform/push';
import { hasRestarted } from '@/platform/restart';
import { serverConfig } from '@/settings';
import { navigationRef, type Params } from '@/utils/navigation';
import { store } from '@/utils/store';

const WAIT_STEP = 100;
const WAIT_LIMIT = 3000;

type Root = { Ruzuraroing: NavigatorScreenParams<Record<string, Params | undefined>> };

/** The screens that a link can name, by path. They are also the only ones that the browser's address bar shows. */
const paths: Record<string, string> = {
  LeadView: 'LMS/LeadView/:Id/:ProductType?',
  FollowupView: 'LMS/FollowupView/:Id',
  Profile: 'Profile',
  MyTask: 'Task/MyTasks/:Id?/:Date?',
  AssignTask: 'Task/AssignTasks/:Id?',
  TaskPlan: 'Task/TaskPlan/:Id?',
  InvoiceDetail: 'invoice/:invoiceId',
  PayoutDetail: 'payout/:payoutId',
  CreateVendor: 'vendor/:vendorId',
  CreateCustomer: 'customer/:customerId',
  LeadFormSubmissionDetail: 'LeadFormSubmission/:submissionId',
  Chat: 'chat/:type/:leadId',
  MotorRenewals: 'LMS/MotorRenewals',
  RenewalsDashboard: 'LMS/Renewals',
  AccountingApprovals: 'Accounts/Approvals',
  PosTdsForms: 'Accounts/TdsForms',
};

/** Rules for links inside the app: the first one or two pieces of the path, the screen, its parameters in order. */
const rules: [path: string, screen: string, ...params: string[]][] = [
  ['LMS/LeadView', 'LeadView', 'Id'],
  ['LMS/FollowupView', 'FollowupView', 'Id'],
  ['LMS/MotorRenewals', 'MotorRenewals'],
  ['LMS/Renewals', 'RenewalsDashboard'],
  ['Task/TaskPlan', 'TaskPlan', 'Id'],
  ['Task/MyTasks', 'MyTask', 'Id', 'Date'],
  ['Task/AssignTasks', 'AssignTask', 'Id'],
  ['chat', 'Chat', 'type', 'leadId'],
  ['Accounts/Approvals', 'AccountingApprovals'],
  ['vendor', 'CreateVendor', 'vendorId'],
  ['customer', 'CreateCustomer', 'customerId'],
  ['invoice', 'InvoiceDetail', 'invoiceId'],
  ['payout', 'PayoutDetail', 'payoutId'],
  ['LeadFormSubmission', 'LeadFormSubmissionDetail', 'submissionId'],
  ['Profile', 'Profile'],
  ['HRMS/MyDashboard', 'HrmsMyDashboard'],
  ['ApproveReferral', 'ApproveReferral', 'userId'],
];

const withoutSlash = (address: string) => address.replace(/\/$/, '');
const prefixes = [
  'quilmora://quilmora',
  withoutSlash(serverConfig.webUrl),
  withoutSlash(serverConfig.userUrl),
];

/** What follows the app's own prefix; none when the link is somebody else's, however alike it begins. */
function stripPrefix(link: string): string | undefined {
  const prefix = prefixes.find((own) => link.startsWith(own) && /^($|[/?#])/.test(link.slice(own.length)));
  return prefix === undefined ? undefined : link.slice(prefix.length);
}

/** The bare path: no query, no fragment, and "$Id=5" written as "5". */
const toPath = (link: string): string =>
  link
    .replace(/\$Id=([^/?&#]*)/g, '$1')
    .replace(/[?#].*$/s, '')
    .replace(/^\/+/, '');

function decode(piece: string): string {
  try {
    return decodeURIComponent(piece);
  } catch {
    return piece;
  }
}

/** Opens the screen that a path names. Answers whether there is one. */
export function navigateByPath(path: string): boolean {
  const pieces = toPath(path).split('/').filter(Boolean).map(decode);
  const rule = rules.find(([start]) => start.split('/').every((piece, at) => piece === pieces[at]));
  if (!rule) return false;
  const [start, screen, ...names] = rule;
  const values = pieces.slice(start.split('/').length);
  const params: Params = {};
  names.forEach((name, at) => {
    if (values[at] !== undefined) params[name] = values[at];
  });
  // Going back to the screen closes what lies over it, and a form would lose what was typed.
  const pop = !isAnythingTyped();
  if (navigationRef.isReady()) navigationRef.navigate('Ruzuraroing', { screen, params, pop });
  return true;
}

/** The state keeps its path for the address bar, where one without a slash would be added to the present address. */
const stateOf: typeof getStateFromPath = (path, options) => getStateFromPath(`/${toPath(path)}`, options);

const home = { routes: [{ name: 'Ruzuraroing', state: { routes: [{ name: 'CommonDashboard' }] } }] };

/** The browser's back button can reach the root from before a reload, of which no screen is known any more. */
const stateOfAddress: typeof getStateFromPath = (path, options) =>
  Platform.OS === 'web' && !toPath(path) && navigationRef.isReady() ? home : stateOf(path, options);

/** The address of the screen in front: its path when a link can name it, else the root. Nothing else is written. */
const addressOf: NonNullable<LinkingOptions<Root>['getPathFromState']> = (state) => {
  let route = state.routes[state.index ?? state.routes.length - 1];
  while (route?.state) route = route.state.routes[route.state.index ?? route.state.routes.length - 1];
  const pattern = route && Object.hasOwn(paths, route.name) ? paths[route.name] : undefined;
  if (!pattern) return '/';
  const params = (route?.params ?? {}) as Params;
  const pieces: string[] = [];
  for (const piece of pattern.split('/')) {
    const value = piece.startsWith(':') ? params[piece.slice(1).replace('?', '')] : piece;
    if ((typeof value !== 'string' && typeof value !== 'number') || value === '') break;
    pieces.push(encodeURIComponent(value));
  }
  return `/${pieces.join('/')}`;
};

const linkOf = ({ data }: push.PushMessage): string | undefined =>
  [data.AndroidLink, data.Link].find((link): link is string => typeof link === 'string' && link !== '');

async function findFirstLink(): Promise<string | null> {
  if (await hasRestarted()) return null;
  const message = await push.getInitialNotification();
  return (message && linkOf(message)) ?? Linking.getInitialURL();
}

let firstLink: string | null | undefined;
let begunWith: string | undefined;

/** Notes the link when the navigator can begin with it: somebody is signed in, and its path names a screen. */
function begin(link: string | null) {
  const path = link ? stripPrefix(link) : undefined;
  if (link && path && store.getState().auth.token && stateOf(path, linking.config)) begunWith = link;
  return link;
}

/** Finds the link that started the app. The navigator asks for it, and draws at once when it is known. */
export async function readFirstLink() {
  firstLink = await findFirstLink();
}

/** How the navigation container turns links into screens and back. */
export const linking: LinkingOptions<Root> = {
  prefixes,
  enabled: true,
  config: { screens: { Ruzuraroing: { screens: paths } } },
  getStateFromPath: stateOfAddress,
  getPathFromState: addressOf,
  getInitialURL: () => (firstLink === undefined ? findFirstLink().then(begin) : begin(firstLink)),
  subscribe(listener) {
    const links = Linking.addEventListener('url', ({ url }) => listener(url));
    const removeOpened = push.onOpened((message) => {
      const link = linkOf(message);
      if (link) listener(link);
    });
    return () => {
      links.remove();
      removeOpened();
    };
  },
};

async function navigationReady(): Promise<boolean> {
  const end = Date.now() + WAIT_LIMIT;
  while (!navigationRef.isReady()) {
    if (Date.now() >= end) return false;
    // oxlint-disable-next-line no-await-in-loop -- the wait is the point
    await new Promise((resolve) => setTimeout(resolve, WAIT_STEP));
  }
  return true;
}

const isRoot = (link: string) =>
  link.replace(/^http:/, 'https:') === serverConfig.webUrl.replace(/^http:/, 'https:');

async function open(link: string) {
  const rest = stripPrefix(link);
  if (!(await navigationReady())) {
    if (rest === undefined) return;
    await Linking.openURL(link).catch(() => {
      // The system's own message names the whole address.
      throw new Error('the system did not open the link');
    });
    return;
  }
  const path = toPath(rest ?? link);
  if (!path || navigateByPath(path)) return;
  const state = stateOf(path, linking.config);
  const known = state?.routes.every(({ name }) => navigationRef.getRootState()?.routeNames.includes(name));
  // Over what is open, not in its place: a form below keeps what was typed.
  const action = state && known && getActionFromState(state, linking.config);
  if (action) navigationRef.dispatch(action);
}

/** Opens the screen that a link or a tapped notification points to. Links that are not the app's open nothing. */
export async function openApp(target: string | push.PushMessage): Promise<void> {
  const link = typeof target === 'string' ? target : linkOf(target);
  if (!link || isRoot(link)) return;
  try {
    await open(link);
    // It may tell of something new on a screen that was open already.
    noteSave();
  } catch (error) {
    console.error('openApp error:', error instanceof Error ? error.message : 'unknown');
  }
}

/**
 * Opens what the notification that started the app points to, unless the navigator has begun there: this may come
 * late, and would take its user back from what was opened since.
 */
export async function openFirstMessage(): Promise<void> {
  if (await hasRestarted()) return;
  const message = await push.getInitialNotification();
  if (message && linkOf(message) !== begunWith) await openApp(message);
}

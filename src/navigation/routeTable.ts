import * as account from '@/screens/account/routes';
import * as accounting from '@/screens/accounting/routes';
import * as calculators from '@/screens/calculators/routes';
import * as calls from '@/screens/calls/routes';
import * as chat from '@/screens/chat/routes';
import * as credit from '@/screens/credit/routes';
import * as customers from '@/screens/customers/routes';
import * as earnings from '@/screens/earnings/routes';
import * as finance from '@/screens/finance/routes';
import * as followups from '@/screens/followups/routes';
import * as funds from '@/screens/funds/routes';
import * as gallery from '@/screens/gallery/routes';
import * as home from '@/screens/home/routes';
import * as hr from '@/screens/hr/routes';
import * as insurance from '@/screens/insurance/routes';
import * as landing from '@/screens/landing/routes';
import * as leads from '@/screens/leads/routes';
import * as marketing from '@/screens/marketing/routes';
import * as meetings from '@/screens/meetings/routes';
import * as onboarding from '@/screens/onboarding/routes';
import * as plots from '@/screens/plots/routes';
import * as shell from '@/screens/shell/routes';
import * as tasks from '@/screens/tasks/routes';
import * as team from '@/screens/team/routes';
import * as training from '@/screens/training/routes';
import * as workspace from '@/screens/workspace/routes';
import type { LeadSections, Loader, Params, Route } from '@/utils/navigation';
import { isRoleGreaterOrEqual } from '@/utils/roles';
import { plainText } from '@/utils/string';

/** A new feature adds its `routes.ts` here. Home comes first: its first route is the one that the app opens on. */
export const features: { routes: Record<string, Loader | Route>; leadSections?: LeadSections }[] = [
  home,
  shell, // before the others, so that the picker is the first screen to be fetched ahead
  account,
  accounting,
  calculators,
  calls,
  chat,
  credit,
  customers,
  earnings,
  finance,
  followups,
  funds,
  gallery,
  hr,
  insurance,
  landing,
  leads,
  plots,
  marketing,
  meetings,
  onboarding,
  tasks,
  team,
  training,
  workspace,
];

/** Every screen of the signed-in app by its route name. */
export const routeTable: Record<string, Route> = Object.fromEntries(
  features
    .flatMap(({ routes }) => Object.entries(routes))
    .map(([name, route]) => [name, typeof route === 'function' ? { load: route } : route]),
);

export const leadSections: LeadSections = Object.assign(
  {},
  ...features.map((feature) => feature.leadSections),
);

/** What tells this screen from others of its route; nothing where the route has one screen only. */
export const identityOf = ({ identity = [] }: Route, params: Params = {}): string | undefined =>
  identity
    .map((key) => plainText(params[key]))
    .join(' ')
    .trim() || undefined;

/** The screens that somebody of this role opens all day. */
export const fetchedAheadFor = (role: string | null | undefined): Route[] =>
  Object.values(routeTable).filter(
    ({ ahead }) => ahead === true || (ahead && isRoleGreaterOrEqual(role, ahead)),
  );

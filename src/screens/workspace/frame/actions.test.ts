import { openTarget, quickTarget } from './actions';

it.each([
  ['tab:customers', { tab: 'customers' }],
  ['prospect:follow-ups', { tab: 'prospects', page: 'Followups' }],
  ['prospect:constructor', { tab: 'prospects' }],
  ['more:review-lp:7', { tab: 'more', page: 'ReviewLp' }],
  ['more', { tab: 'more' }],
  ['app:MyLeads', { app: 'MyLeads' }],
  ['tab:reports', undefined],
  ['quick:hot-picks', undefined],
  [null, undefined],
])('a tile with %p leads to %j', (text, target) => {
  expect(quickTarget(text)).toEqual(target);
});

it.each([
  ['meetings:Lumora Review:9', 'home', 'Meetings', { onlyType: 'Lumora Review' }],
  ['followups', 'home', 'Followups', { today: true }],
  ['meetings', 'more', 'Meetings', {}],
  ['customers:', 'home', 'CustomersHome', { initialFilter: 'all' }],
  ['customers:health', 'more', 'CustomersHome', { initialFilter: 'health' }],
  ['crosssell:motor', 'home', 'CustomersHome', { crossSell: 'motor' }],
  ['birthdays', 'home', 'DailyActions', undefined],
  ['birthdays', 'more', 'CustomersHome', { initialFilter: 'all' }],
  [undefined, 'more', 'CustomersHome', { initialFilter: 'all' }],
] as const)('a daily action with %p, from %s, opens %s', (text, from, page, params) => {
  expect(openTarget(text, from)).toEqual({ tab: 'more', page, params });
});

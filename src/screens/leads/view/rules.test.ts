import { i18n } from '@/translations';
import { isRoleGreaterOrEqual } from '@/utils/roles';

import { statusColours } from '../shared/StatusPill';
import { getLeadStatusConditions } from '../shared/statusRules';
import type { LeadRecord } from '../shared/view/documents';
import { policyState } from './policyState';
import { getContactFields, getDisplayParentPath, getProductFields } from './summary';

test.each([
  ['CreditFix', 'TL', /^Open,.*Not Interested,Switch off\/Invalid$/],
  ['Mutual Fund', 'MfAdmin', /Kyc Pending/],
  ['Motor Insurance', 'TL', /^RCU,/],
  ['Motor Insurance', 'STC', /Payment Done$/],
  ['Credit Card', 'TC', /Existing Customer/],
  ['Credit Card', 'BM', undefined],
  ['GroupTermLife', 'TL', undefined],
  [null, 'TC', undefined],
])('a %s lead offers %s its statuses', (ProductType, Role, names) => {
  const conditions = getLeadStatusConditions({ Vertical: 'Finance', ProductType }, { Role });
  expect(conditions.slice(0, 7)).toEqual([
    '(',
    'Type,=,Common',
    'or',
    'Type,=,Finance',
    'or',
    `Type,=,${ProductType ?? ''}`,
    ')',
  ]);
  if (!names) return expect(conditions).toHaveLength(7);
  expect(conditions.slice(7)).toEqual(['and', '(', 'Name', 'anyof', expect.stringMatching(names), ')']);
});

const day = 86_400_000;
const now = Date.parse('2025-06-10T10:00:00Z');
test.each([
  [30, 'Expires in 30 days', 'orange'],
  [30 + 1 / 1440, 'Expires Soon', 'orange'],
  [0.25, 'Expires in 1 days', 'orange'],
  [-2 / 24, 'Expired 0 days ago', 'red'],
  [-3.5, 'Expired 3 days ago', 'red'],
  [91, 'Active', 'lime'],
  [null, 'Active', 'lime'],
])('a policy that ends in %s days is "%s"', (days, policyStatus, bgColor) => {
  const expiry = days === null ? null : new Date(now + days * day).toISOString();
  expect(policyState(expiry, 'lime', i18n.t, now)).toEqual({ policyStatus, bgColor });
});

const shown = (lead: object) => {
  const { title, fields } = getProductFields(lead as LeadRecord, lead as LeadRecord);
  const rows = fields.filter(({ value }) => value !== '').map(({ label, value }) => `${label}: ${value}`);
  return [title, ...rows];
};
test.each([
  [{ ProductType: 'Loan' }, ['Loan']],
  [
    { Finance: { Loan: { Id: '1', SubType: 'Home', RequestedAmt: 0, ExistingEMI: 0, Tenure: 36 } } },
    ['Home Loan', 'Requested: ₹0', 'Tenure: 36'],
  ],
  [
    { ProductType: 'CreditFix', Insurance: { Motor: { Id: '1', MotorPolicy: { Premium: '1,500,000.00' } } } },
    ['Insurance', 'Premium: ₹15,00,000'],
  ],
  [
    { Insurance: { Life: { Id: '1', Premium: 'NA', PremiumFrequency: 'Yearly', PremiumTerm: 10 } } },
    ['Life Insurance', 'Premium: NA · Yearly', 'PPT / Term: 10'],
  ],
  [{ ProductType: 'Bonds', Vertical: 'Finance' }, ['Finance', 'Product: Bonds', 'Vertical: Finance']],
])('%j is summed up', (lead, rows) => {
  expect(shown(lead)).toEqual(rows);
});

test('a customer without a district is placed by the pincode', () => {
  const place = (Contact: object) =>
    getContactFields({ Contact } as LeadRecord).find(({ label }) => label === 'Location')?.value;
  expect(place({ Pincode: 600_017 })).toBe('600017');
  expect(place({ Pincode: 0 })).toBe('');
  expect(place({ Pincode: 600_017, District: 'Chennai', State: 'Tamil Nadu' })).toBe('Chennai, Tamil Nadu');
});

test.each([
  ['TL', 'root.meera'],
  ['BL', 'root.meera'],
  ['POS', null],
  ['User', null],
  ['Stranger', null],
])('%s sees the names above a referrer as %s', (role, path) => {
  const lead = { Referrer: { Hierarchy: { ParentPath: 'root.meera' } } };
  expect(getDisplayParentPath(lead, null, role, isRoleGreaterOrEqual)).toBe(path);
});

test('a status pill goes by pieces of the name, the better news first', () => {
  const grounds = ['Policy Issued', 'Rejected', 'Could Not Process', 'Inactive', 'Open'].map(
    (status) => statusColours(status).ground,
  );
  expect(grounds).toEqual(['#d1fae5', '#fee2e2', '#fef3c7', '#d1fae5', '#E0E7FF']);
});

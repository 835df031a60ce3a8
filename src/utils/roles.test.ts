import { serverConfig } from '@/settings';

import { getKycContent, getKycStatus, getKycUIStyles } from './kyc';
import { ME } from './me';
import { getWebUrl, isAllowEdit, isRoleGreaterOrEqual, mergeRoleLevels, roleFilter, Roles } from './roles';
import { changeAuth } from './store';

test.each([
  ['POS', 'POS', true],
  ['User', 'POS', false],
  ['Consumer', 'POS', true],
  ['TL', 'BL', true],
  ['Stranger', 'User', false],
  ['SuperAdmin', 'Stranger', false],
  ['SuperAdmin', 'constructor', false],
  [undefined, 'POS', false],
])('%s reaches %s: %s', (role, threshold, reached) => {
  expect(isRoleGreaterOrEqual(role, threshold)).toBe(reached);
});

test('nobody reaches a threshold that the server has set to 0 or less', () => {
  mergeRoleLevels({ LG: -1 });
  expect(isRoleGreaterOrEqual('SuperAdmin', 'LG')).toBe(false);
  mergeRoleLevels({ LG: 850 });
  expect(Roles.LG).toBe(850);
});

test('a deny list decides alone', () => {
  expect(roleFilter({ Role: 'POS' }, ['Admin'], ['TC'])).toBe(true);
  expect(roleFilter({ Role: 'TC' }, ['TC'], ['TC'])).toBe(false);
  expect(roleFilter({ Role: 'POS' }, ['Admin'])).toBe(false);
  expect(roleFilter({ Role: 'POS' })).toBe(false);
});

test('a record without an owner is nobody’s to edit', () => {
  expect(isAllowEdit({ Id: 'a', Role: 'POS' }, 'a')).toBe(true);
  expect(isAllowEdit({ Role: 'POS' }, undefined)).toBe(false);
  expect(isAllowEdit({ Id: 'b', Role: 'SE' }, 'a')).toBe(true);
});

test('partners have a web site of their own', () => {
  const { webUrl } = serverConfig;
  for (const [address, partners] of [
    ['https://testuser.talvo.example/', 'https://testpartner.talvo.example/'],
    ['https://user.talvo.example/user/', 'https://partner.talvo.example/user/'],
    ['https://superuser.example/', 'https://superuser.example/'],
  ] as const) {
    serverConfig.webUrl = address;
    expect(getWebUrl('POS')).toBe(partners);
    expect(getWebUrl()).toBe(address);
  }
  serverConfig.webUrl = webUrl;
});

test('the signed-in user is readable at any time', () => {
  expect(ME()).toBeNull();
  const me = { Id: 'a', Role: 'POS', UserName: 'asha', FullName: 'Asha' };
  changeAuth({ me, token: 't' });
  expect(ME()).toBe(me);
});

test.each([
  ['NOT_SUBMITTED', 'NOT_SUBMITTED', 'NOT_SUBMITTED', 'Start KYC'],
  ['NOT_SUBMITTED', 'SUBMITTED', 'PARTIALLY_SUBMITTED', 'Pending'],
  ['VERIFIED', 'NOT_SUBMITTED', 'PARTIALLY_SUBMITTED', 'Pending'],
  ['REJECTED', 'VERIFIED', 'REJECTED', 'Rejected'],
  [undefined, 'VERIFIED', undefined, 'Start KYC'],
])('documents %s and profile %s make %s', (kyc, profile, status, label) => {
  const combined = getKycStatus({ Kyc: { Status: kyc }, Profile: { Status: profile } });
  expect(combined).toBe(status);
  expect(getKycUIStyles(combined).buttonLabel).toBe(label);
});

test('the KYC texts differ by audience where they must', () => {
  expect(getKycContent('VERIFIED', 'user').title2).toBe('KYC successfully verified');
  expect(getKycContent('VERIFIED').subtitle).toBe('Start Selling Plots');
  expect(getKycContent('REJECTED', 'user').title).toBe('OOPS!');
  expect(getKycContent('Unknown')).toEqual({});
});

import { buildMissingContactFields } from '@/components/leadWizard/buildMissingContactFields';
import { openLink } from '@/platform/openLink';
import { dial, openPage } from '@/utils/contactLinks';

import { legible } from './contrast';
import { getPlainType, getProductImg, getStatusBg, getType } from './product';

jest.mock('@/platform/openLink', () => ({ openLink: jest.fn(async () => true) }));

const motor = (Type: string) => ({ Motor: { Type } });

test.each([
  [{ ProductType: 'GroupTermLife' }, 'Group Term Life Insurance', 'insurance/group_term_life.png'],
  [
    { ProductType: 'Loan', Finance: { Loan: { SubType: 'Home' } }, Insurance: motor('Van') },
    'Home Loan',
    'insurance/van.png',
  ],
  [
    { ProductType: 'Motor Insurance', Insurance: motor('Commercial Vehicle') },
    'Commercial Vehicle Insurance',
    'insurance/commercial.png',
  ],
  [{ ProductType: '', ProductName: 'Credit Card' }, 'Credit Card', 'insurance/.png'],
  [{ ProductType: 'Plots' }, 'Plots', 'realestate/plots.png'],
])('%j is called %s', (lead, label, picture) => {
  expect(getType(lead)).toBe(label);
  expect(getProductImg('Insurance', getPlainType(lead)).endsWith(`/pos/products/${picture}`)).toBe(true);
});

test('status colours go by the exact name, and their texts can be read', () => {
  expect(['Switch off/invalid', 'Switch off/Invalid'].map((name) => getStatusBg(name))).toEqual([
    '#FFE2ED',
    '#FFF9E2',
  ]);
  expect(legible('#B83002', '#FFE2ED')).toBe('#b83002');
  expect(legible(getStatusBg('Approved', 'txt'), getStatusBg('Approved'))).not.toBe('#c9d83e');
});

test.each([
  ['9876543210', 'tel:+919876543210'],
  ['+91 98765-43210', 'tel:+919876543210'],
  ['098765 43210', 'tel:+919876543210'],
  ['9876543210;ext=*21#', null],
  ['', null],
])('a call to "%s" dials %s', async (mobile, address) => {
  jest.mocked(openLink).mockClear();
  await dial(mobile);
  expect(jest.mocked(openLink).mock.calls).toEqual(address ? [[address]] : []);
});

test('only web pages are opened from records', async () => {
  jest.mocked(openLink).mockClear();
  expect(await openPage('tel:123')).toBe(false);
  expect(await openPage(' https://example.in/policy.pdf ')).toBe(true);
  expect(openLink).toHaveBeenCalledWith('https://example.in/policy.pdf');
});

test.each([
  [{ Email: '', Pan: 'A' }, { Email: 'a@b.in', Pan: 'B', FullName: 'Uma' }, { Email: 'a@b.in' }],
  [{ Pincode: 0 }, { Pincode: 600_017, MonthlyIncome: Number.NaN }, { Pincode: 600_017 }],
  [null, { Aadhaar: ' ', Pan: false }, { Pan: false, Aadhaar: ' ' }],
  [{ Email: 'a@b.in' }, { Email: 'c@d.in', Mobile: '98' }, null],
  [{}, null, null],
])('%j lacks of %j: %j', (existing, entered, missing) => {
  const found = buildMissingContactFields(existing, entered);
  expect(found).toEqual(missing);
  expect(Object.keys(found ?? {})).toEqual(Object.keys(missing ?? {}));
});

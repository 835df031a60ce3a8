import { policyDay } from '@/screens/leads/shared/policyDay';

import { copyName, hasEnded, money } from './texts';

test.each([
  ['Policy Issued', false],
  ['Inactive', false],
  ['Paid up, lapsed', false],
  ['Pending', false],
  ['Lapsed', true],
  ['CANCELLED', true],
])('"%s" has ended: %s', (status, ended) => expect(hasEnded(status)).toBe(ended));

test('what the server leaves blank is a dash', () => {
  expect([125000, '4200.50', 0, '', null, 'n/a'].map(money)).toEqual([
    '₹1,25,000',
    '₹4,200.5',
    '₹0',
    '—',
    '—',
    '—',
  ]);
  expect(['2025-03-05T10:00:00Z', '0001-01-01T00:00:00Z', 'soon'].map(policyDay)).toEqual([
    '05 Mar 2025',
    '—',
    '—',
  ]);
});

test.each([
  [' scan.pdf ', 'file:///a/b.pdf', 'scan.pdf'],
  [' ', 'file:///a/b.pdf', 'b.pdf'],
  [undefined, 'content://files/', 'file-7.jpg'],
])('the copy "%s" at %s is called %s', (name, uri, called) =>
  expect(copyName({ name, uri }, 7)).toBe(called),
);

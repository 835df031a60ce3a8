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
});

test.each([
  [' scan.pdf ', 'file:///a/b.pdf', 'scan.pdf'],
  [' ', 'file:///a/b.pdf', 'b.pdf'],
  [undefined, 'content://files/', 'file-7.jpg'],
])('the copy "%s" at %s is called %s', (name, uri, called) =>
  expect(copyName({ name, uri }, 7)).toBe(called),
);

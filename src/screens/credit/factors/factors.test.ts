import type { Account, PaymentMonth } from '../shared/report';
import { detailsOf, type AccountScreen } from './details';
import { entriesOf } from './FetchAccountDetails';
import { yearsOf } from './months';

const month = (Year: string, Month: string, Days_Past_Due?: string): PaymentMonth => ({
  Year,
  Month,
  Days_Past_Due,
});

test('each month shows the first entry that says something, in the order of the bureau', () => {
  const CAISAccountHistory = [
    month('2023', '12', '0'),
    month('2023', '11', '1'),
    month('2023', '10', '89'),
    month('2023', '09', '90'),
    month('2023', '08', 'SUB'),
    month('2023', '07', ''),
    month('2024', '01', '-3'),
    month('2024', '01', '120'),
    month('2024', '01', '0'),
  ];
  const years = yearsOf({ CAISAccountHistory });
  expect(years.map(({ year }) => year)).toEqual(['2023', '2024']);
  const [first, second] = years.map(({ marks }) => marks.map(({ mark }) => mark));
  expect(first?.slice(0, 7)).toEqual([
    'paid',
    'late',
    'late',
    'seriously late',
    { letters: 'SUB' },
    'unknown',
    'unknown',
  ]);
  expect(second?.at(-1)).toBe('seriously late');
  expect(yearsOf({ CAISAccountHistory: month('2023', '12', '0') })).toHaveLength(1);
});

const account: Account = {
  Account_Type: '10',
  Open_Date: '20240911',
  Date_Reported: '20261130',
  Credit_Limit_Amount: '-',
  Current_Balance: '32500',
  AccountHoldertypeCode: '3',
};
test.each<[AccountScreen, Account, (string | undefined)[]]>([
  ['TotalAcc', account, ['11-09-2024', 'entity or organization', '₹32,500', '30-11-2026', '-', '-']],
  ['TotalAcc', { AccountHoldertypeCode: '7' }, ['', '7', '-', '', '-', '-']],
  ['CcHistorytab', account, ['CREDIT CARD', '2 years 3 months', '30-11-2026']],
  ['CcHistorytab', { Account_Type: 'Card', Open_Date: '20261120' }, ['', '', '']],
  ['CcHistorytab', { Open_Date: '20251211' }, ['', '1 year', '']],
  ['CcUtilisation', account, ['-', '₹32,500', '30-11-2026']],
  ['Payment', account, []],
])('an opened row of %s', (screen, given, values) => {
  const details = detailsOf(screen, given, new Date(2026, 11, 11));
  expect(details.map(([, value]) => value)).toEqual(values);
});

test('active accounts come first, as far as their code says so; empty groups are left out', () => {
  const accounts = ['13', 'ACTIVE', '11', '21'].map((Account_Status) => ({ Account_Status }));
  const entries = entriesOf([
    { title: 'Credit Cards', accounts: [] },
    { title: 'Others', accounts },
  ]);
  expect(entries.map((entry) => entry.account?.Account_Status ?? entry.key)).toEqual([
    'Others',
    '11',
    '21',
    '13',
    'ACTIVE',
  ]);
});

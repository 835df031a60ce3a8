import { ZERO_DATE } from '@/utils/string';

import type { Prospect } from './documents';
import { entriesOf, inputOf, isComplete, type Entries } from './entries';
import { hasFailed, rowsOf, summaryOf } from './phoneBook';

const entered: Entries = { ...entriesOf(), name: ' Kavya ', mobile: '98400-77001' };
const referredBy = { Id: 'u', FullName: 'Ravi', Mobile: null };

test.each<[Partial<Entries>, boolean]>([
  [{}, true],
  [{ name: ' ' }, false],
  [{ mobile: '+91 9840077001' }, false],
  [{ mobile: '984007700' }, false],
])('%j can be saved: %s', (changes, complete) => {
  expect(isComplete({ ...entered, ...changes })).toBe(complete);
});

test.each<[Partial<Entries>, object]>([
  [{}, {}],
  [
    { income: '₹ 12,500.5', pincode: '600.01' },
    { MonthlyIncome: 12_500.5, Pincode: 600 },
  ],
  [{ income: 'much' }, { MonthlyIncome: 0 }],
  [{ profession: 'Doctor', otherProfession: 'Potter' }, { ProfessionType: 'Doctor' }],
  [{ profession: 'Others' }, { ProfessionType: 'Others' }],
  [
    { leadSource: 'Referral', referredBy },
    { SourceName: 'Referral', ReferredById: 'u' },
  ],
  [{ leadSource: 'Website', referredBy }, { SourceName: 'Website' }],
  [{ products: ['Motor'] }, { InterestedProducts: [{ ProductType: 'Motor' }] }],
])('a new prospect with %j sends %j', (changes, sent) => {
  expect(inputOf({ ...entered, ...changes })).toEqual({ FullName: 'Kavya', Mobile: '9840077001', ...sent });
});

test('an edit sends what it found, and zeros for what was emptied', () => {
  const always = { Id: 'c', FullName: 'Kavya', Mobile: '9840077001', Email: '' };
  const known = {
    MonthlyIncome: 500,
    Pincode: 600_020,
    DoB: '1990-05-04T00:00:00Z',
    ProfessionType: 'Doctor',
  };
  const full = { ...always, ...known } as Prospect;
  expect(inputOf(entriesOf(full), full)).toEqual({ ...full, DoB: '1990-05-04' });
  expect(inputOf(entered, full)).toEqual({
    ...always,
    MonthlyIncome: 0,
    Pincode: 0,
    DoB: '0001-01-01',
    ProfessionType: '',
  });
  const bare = { ...always, Mobile: '+91 98400 77001', Pincode: 0, DoB: ZERO_DATE } as Prospect;
  expect(inputOf(entriesOf(bare), bare)).toEqual(always);
});

test('what belongs to an occupation or a source goes with it', () => {
  const potter = { Id: 'c', ProfessionType: 'Others', OtherProfession: 'Potter' } as Prospect;
  const changed = { ...entriesOf(potter), profession: 'Doctor', leadSource: 'Website', referredBy };
  expect(inputOf(changed, potter)).toEqual({
    Id: 'c',
    FullName: '',
    Mobile: '',
    Email: '',
    ProfessionType: 'Doctor',
    OtherProfession: '',
    SourceName: 'Website',
  });
});

test('the phone book gives each whole number once', () => {
  const book = [
    ['Deepa', 'Nair', '2434 1100', '+91 (984) 105-5203'],
    ['Deepa', 'Office', '09841055203'],
    ['Care', '', '984105520'],
    ['', '', '9841055208'],
  ].map(([givenName = '', familyName = '', ...numbers]) => ({ id: '', givenName, familyName, numbers }));
  expect(rowsOf(book)).toEqual([
    { id: '9841055203', name: 'Deepa Nair', mobile: '9841055203' },
    { id: '9841055208', name: 'Unnamed', mobile: '9841055208' },
  ]);
});

test.each([
  [3, 0, 0, true, '3 added.'],
  [3, 2, 1, false, '3 added, 2 duplicate, 1 failed.'],
  [0, 2, 0, true, '0 added, 2 duplicate.'],
  [0, 2, 1, true, undefined],
  [0, 0, 0, false, undefined],
])(
  'an import of %d, %d and %d with success %s reads %s',
  (CreatedCount, DuplicateCount, FailedCount, Success, line) => {
    const result = { CreatedCount, DuplicateCount, FailedCount, Success };
    expect(hasFailed(result) ? undefined : summaryOf(result)).toBe(line);
  },
);

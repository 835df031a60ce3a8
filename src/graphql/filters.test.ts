import dayjs from 'dayjs';

import {
  anyOf,
  containing,
  filters,
  filterValToConds,
  getCond,
  termOf,
  under,
  type FilterField,
  type Filters,
} from './filters';

const midnight = (day: string) => dayjs(day).format('YYYY-MM-DD[T]00:00:00Z');

const status: FilterField = { type: 'Select', name: 'Status' };
const amount: FilterField = {
  type: 'Select',
  name: 'Kind',
  filName: 'Amount',
  options: [
    { label: 'Credit', value: 'credit', op: '>', condValue: 0 },
    { label: 'Debit', value: 'debit', op: '<=', condValue: 0 },
  ],
};
const contact: FilterField = {
  type: 'AsyncSelect',
  name: 'Contact.Id',
  operation: 'ilike',
  itemKey: 'Id',
  display: ['FullName', 'Pan', 'Mobile'],
};
const chosen = { FullName: 'Asha', Pan: '', Mobile: '98', Id: 'c' };

test.each<[FilterField, unknown, string[] | null]>([
  [status, 'New', ['Status,=,New']],
  [status, false, ['Status,=,false']],
  [status, '', null],
  [amount, 'credit', ['Amount,>,0']],
  [amount, 'debit', ['Amount,<=,0']],
  [amount, 'other', ['Amount,=,other']],
  [contact, chosen, ['Contact.Id,=,c']],
  [contact, {}, ['Contact.Id,=,null']],
  [
    { ...contact, dispQuery: 'Contact' },
    chosen,
    ['(', 'Contact.FullName,ilike,Asha', 'or', 'Contact.Mobile,ilike,98', ')'],
  ],
  [{ ...contact, dispQuery: '' }, { Mobile: '98' }, ['(', 'Mobile,ilike,98', ')']],
  [{ ...contact, dispQuery: 'Contact' }, {}, null],
  [{ type: 'MultiSelect', name: 'Type' }, ['A', 'B', 'A'], ['Type,=,A,B,A']],
  [{ type: 'MultiSelect', name: 'Type' }, [], null],
])('%j with %j', (field, value, conditions) => {
  expect(getCond(field, value)).toEqual(conditions);
});

test('a range covers whole days, whether its dates are fresh or come from the phone', () => {
  const field: FilterField = { type: 'DateRange', name: 'UpdatedAt' };
  const range = { startDate: new Date(2024, 4, 1, 15), endDate: new Date(2024, 4, 31, 9) };
  const conditions = [
    `UpdatedAt,>=,${midnight('2024-05-01')}`,
    'and',
    `UpdatedAt,<,${midnight('2024-06-01')}`,
  ];
  expect(getCond(field, range)).toEqual(conditions);
  expect(getCond(field, JSON.parse(JSON.stringify(range)))).toEqual(conditions);
  expect(conditions[0]).toMatch(/T00:00:00[+-]\d\d:\d\d$/);
});

test('the fields of a panel are joined by "and"', () => {
  const values = { Status: 'New', Contact: { Id: chosen }, Kind: null };
  expect(filterValToConds([status, amount, contact], values)).toEqual([
    'Status,=,New',
    'and',
    'Contact.Id,=,c',
  ]);
  expect(filterValToConds([status, amount], {})).toEqual([]);
  expect(status.operation).toBe('=');
  const types: FilterField = { type: 'MultiSelect', name: 'Type', filName: 'Other' };
  expect(filters([types, status], { Type: ['A', 'B', 'A'], Status: 'New' })).toEqual({
    Conditions: ['Status,=,New'],
    Ins: [{ ColumnName: 'Type', Strings: ['A', 'B'] }],
  });
  expect(filters([types, status], {})).toEqual({});
});

test.each([
  ['+91 98765 43210', 'FullName,contains,+91 98765 43210', 'Mobile,contains,9876543210'],
  ['98765', 'FullName,contains,98765', 'Mobile,contains,98765'],
  ['Asha 2', 'FullName,contains,Asha 2', 'Mobile,contains,Asha 2'],
])('finds a mobile as it is stored: %s', (term, name, mobile) => {
  expect(containing(term, 'FullName', 'Mobile')).toEqual(['(', name, 'or', mobile, ')']);
});

test.each([
  ["D'Souza", 'D%Souza'],
  ['D’Souza ', 'D%Souza'],
  [" O'Neil, \\ ", 'O%Neil'],
  ["',% ", ''],
])('nothing that is typed changes what its condition means: %s', (typed, term) => {
  expect(termOf(typed)).toBe(term);
  const [name, rest] = term.split('%');
  const parts = [`FullName,contains,${name}`, 'and', `FullName,contains,${rest}`];
  expect(containing(typed, 'FullName')).toEqual(term ? ['(', ...parts, ')'] : []);
});

test('columns and conditions are checked where the record is known', () => {
  type Lead = { Id: string; Status?: string | null; Owner?: { UserName: string; Tags: string[] } | null };
  const id = 'x';
  const good: Filters<Lead> = {
    Conditions: [
      `Id,=,${id}`,
      'and',
      'date(Owner.UserName),>=,2024',
      'or',
      ...anyOf<Lead>('Status', ['New', 'Open']),
    ],
    Sort: [{ Field: 'Owner.Tags', Order: 'asc' }],
    Hierarchy: under<Lead>('Owner.UserName'),
  };
  const loose: Filters = good;
  expect(loose.Conditions?.slice(-3)).toEqual(['Status', 'anyof', 'New,Open']);

  const bad: Filters<Lead> = {
    // @ts-expect-error -- no such column
    Conditions: ['Stat,=,New'],
    // @ts-expect-error -- no such column of the related record
    Sort: [{ Field: 'Owner.Name', Order: 'asc' }],
  };
  // @ts-expect-error -- no such operator
  const worse: Filters = { Conditions: ['Status,equals,New'] };
  // @ts-expect-error -- no such column
  const field: FilterField<Lead> = { type: 'Select', name: 'Stat' };
  expect([bad, worse, field]).toHaveLength(3);
});

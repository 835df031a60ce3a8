import { parse } from 'graphql';

import { Lister } from './list';
import { Model } from './model';
import type { Row } from './records';
import { noRules, type Call } from './rules';
import { servedSchema } from './sdl';
import { Store } from './store';
import { noRecord } from './values';

const schema = servedSchema(
  parse(`
    scalar Id
    type User { Id: Id!  UserName: String  Role: String }
    type Task { Id: Id!  LeadId: Id  DueAt: String }
    type Lead {
      Id: Id!  Name: String  Status: String  Amount: Int  Paid: Int  Closed: Boolean
      CreatedAt: String  DoB: String  OwnerId: Id  Owner: User  Tasks: [Task!]
    }
    type Query { Lead: Lead }
  `),
);

const store = new Store();
const model = new Model(schema, store, noRules);
const branch = new Set(['asha', 'bala']);
const call = { branch, isMine: (id: unknown) => branch.has(String(id)) } as unknown as Call;

store.insert('User', { Id: 'asha', UserName: 'asha', Role: 'POS' });
store.insert('User', { Id: 'bala', UserName: 'bala', Role: 'TC' });
store.insert('User', { Id: 'cyrus', UserName: 'cyrus', Role: 'POS' });
const lead = (Id: string, values: object) =>
  store.insert('Lead', { Id, CreatedAt: '2024-06-15T06:00:00.000Z', ...values });
lead('a', {
  Name: 'Car, red',
  Status: 'New',
  Amount: 100,
  OwnerId: 'asha',
  Closed: false,
  DoB: '1990-05-01',
});
lead('b', {
  Name: 'Bike',
  Status: 'Open',
  Amount: 20,
  Paid: 5,
  OwnerId: 'bala',
  Closed: true,
  CreatedAt: '2024-05-31T18:29:59.000Z',
});
lead('c', {
  Name: 'Plot 100%',
  Status: 'Open',
  Amount: 3,
  Paid: 3,
  OwnerId: 'cyrus',
  CreatedAt: '2024-05-31T18:30:00.000Z',
});
lead('d', { Name: '', Status: 'Lost', Amount: null, DoB: '1984-05-01T00:00:00Z' });
store.insert('Task', { LeadId: 'a', DueAt: '2024-07-01' });

const counter = (RetCol: string) => ({
  Groups: { Cols: 'Name', Aggregate: 'Count', RetCol, SkipGroup: true },
});
const ask = (filters: object) => new Lister(model, 'Lead', call).run(store.all('Lead'), filters);
const found = (...Conditions: string[]) =>
  ask({ Conditions })
    .rows.map(({ Id }) => Id)
    .join('');

test.each([
  ['nothing said', [], 'abcd'],
  ['a comma in the value', ['Name,=,Car, red'], 'a'],
  ['"and" binds tighter than "or"', ['Status,=,New', 'or', 'Status,=,Open', 'and', 'Amount,<,10'], 'ac'],
  ['brackets', ['(', 'Status,=,New', 'or', 'Status,=,Open', ')', 'and', 'Amount,<,50'], 'bc'],
  ['empty brackets say nothing', ['(', ')', 'and', 'Status,=,New'], 'a'],
  ['list condition', ['Status', 'anyof', 'New,Lost'], 'ad'],
  ['numbers are not texts', ['Amount,>,9'], 'ab'],
  ['unequal leaves out rows without a value', ['Amount,!=,3'], 'ab'],
  ['null', ['OwnerId,=,null'], 'd'],
  ['not null', ['Owner.UserName,!=,null'], 'abc'],
  ['empty text', ['Name,!=,'], 'abc'],
  ['no means no or nothing', ['Closed,=,false'], 'acd'],
  ['ilike', ['Name,ilike,%B%k%'], 'b'],
  ['like minds the case', ['Name,like,b%'], ''],
  ['contains takes "%" as it is', ['Name,contains,0%'], 'c'],
  ['dotted path, role in any case', ['Owner.Role,=,Tc'], 'b'],
  ['own name as a prefix', ['Lead.Status,=,New'], 'a'],
  ['through a list', ['Tasks.DueAt,>=,2024-07-01'], 'a'],
  ['nothing in the list', ['Tasks.Id,=,null'], 'bcd'],
  ['a day ends at midnight in India', ['date(CreatedAt),<=,2024-05-31'], 'b'],
  ["the panel's form", ['CreatedAt,>=,2024-06-01T00:00:00+05:30'], 'acd'],
  ['with Z', ['CreatedAt,<,2024-06-01T00:00:00Z'], 'bc'],
  ['local time', ['CreatedAt,>=,2024-06-01 00:00:00'], 'acd'],
  ['UTC without seconds', ['CreatedAt,<,2024-06-01 00:00'], 'bc'],
  ['birthdays', ['DoB,monthday,2026-05-01'], 'ad'],
])('conditions: %s', (_name, conditions, expected) => {
  expect(found(...conditions)).toBe(expected);
});

test.each([
  ['a column that is not in the schema', { Conditions: ['$password,=,x'] }],
  ['a prototype member', { Conditions: ['constructor.name,=,x'] }],
  ['an unknown operator', { Conditions: ['Name,regexp,x'] }],
  ['an open bracket', { Conditions: ['(', 'Name,=,x'] }],
  ['sorting by an unknown column', { Sort: [{ Field: 'Secret', Order: 'asc' }] }],
])('refuses %s', (_name, filters) => {
  expect(() => ask(filters)).toThrow(/ERR_INVALID/);
});

test('sorts by several keys, counts before paging, and puts rows without a value last', () => {
  const Sort = [
    { Field: 'Status', Order: 'desc' },
    { Field: 'Amount', Order: 'asc' },
  ];
  const { count, rows } = ask({ Sort, Pagination: { Skip: 1, Count: 2 } });
  expect([count, rows.map(({ Id }) => Id)]).toEqual([4, ['b', 'a']]);
  expect(ask({ Sort: [{ Field: 'Amount', Order: 'desc' }] }).rows.at(-1)?.Id).toBe('d');
  expect(ask({ Distinct: ['Status'], Limit: 2 })).toMatchObject({
    count: 3,
    rows: [
      { Id: noRecord, Status: 'New' },
      { Id: noRecord, Status: 'Open' },
    ],
  });
});

test('"Under" goes by the session, whatever user the record names', () => {
  const Hierarchy = { QType: 'Under', Fields: ['OwnerId'], HType: '', UserName: 'cyrus', Id: 'cyrus' };
  expect(ask({ Hierarchy }).rows.map(({ Id }) => Id)).toEqual(['a', 'b']);
});

test('groups: one row each, without an Id, with every aggregate under its name', () => {
  const Groups = [
    { Cols: ['Lead.Status'], SelCols: 'Lead.Status', Aggregate: 'Count', RetCol: 'Count' },
    { Cols: ['Paid'], SelCols: '', Aggregate: 'Sum', RetCol: 'Total', SkipGroup: true },
  ];
  const { count, rows } = ask({ GroupBy: { Groups }, Sort: [{ Field: 'Status', Order: 'desc' }] });
  expect(count).toBe(3);
  expect(rows[0]).toEqual({ Id: null, Status: 'Open', Count: 2, Total: 8 });
});

test('totals are a row even where nothing matches, and a union is one row with all counters', () => {
  const none: Partial<Row>[] = ask({ Conditions: ['Status,=,Gone'], GroupBy: counter('Count') }).rows;
  expect(none).toEqual([{ Id: null, Count: 0 }]);
  const UnionAll = [
    { Conditions: ['Status,=,Open'], GroupBy: counter('OpenCount') },
    { Conditions: ['Status,=,New'], GroupBy: counter('NewCount') },
  ];
  expect(ask({ UnionAll, Pagination: { Skip: 0, Count: 1 } }).rows).toEqual([
    { Id: null, OpenCount: 2, NewCount: 1 },
  ]);
});

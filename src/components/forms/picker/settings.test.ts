import { getVariables } from './getVariables';
import { fieldText, getLabel, rowParts, type Settings } from './settings';

const users = {
  itemKey: 'UserName',
  disp: ['UserName'],
  sort: [{ Field: 'EmployeeId', Order: 'desc' }],
} as const;

test.each<[string, Partial<Settings>, string, string[]]>([
  [
    'search fields join the fixed conditions in brackets',
    { conditions: ['Role,!=,User'], searchFields: ['UserName', 'Mobile'], matchFullString: true },
    'ra',
    ['Role,!=,User', 'and', '(', 'UserName,ilike,%ra%', 'or', 'Mobile,ilike,%ra%', ')'],
  ],
  [
    'a short text searches nothing',
    { conditions: ['A,=,1'], searchFields: ['Name'], minThreshold: 3 },
    'ab',
    ['A,=,1'],
  ],
  [
    'the shown fields are searched from their start',
    { disp: 'Name', defaultCondition: true },
    'ab',
    ['Name,ilike,ab%'],
  ],
  ['an empty text matches all', { disp: 'Name', defaultCondition: true }, '', ['Name,ilike,%']],
  [
    'words may stand apart',
    { disp: ['Name'], defaultCondition: true, matchSpaces: true },
    'ravi kumar',
    ['Name,ilike,%ravi%kumar%'],
  ],
  [
    'the screen’s own conditions come first',
    { customCondition: ['Name,=,New'], searchFields: ['Name'] },
    'a',
    ['Name,=,New', 'and', '(', 'Name,ilike,a%', ')'],
  ],
  ['nothing asked, nothing sent', {}, 'a', []],
])('%s', (_name, settings, search, conditions) => {
  expect(getVariables({ itemKey: 'Id', ...settings }, search)).toEqual({
    Filters: { Conditions: conditions, Sort: [{ Field: 'Id', Order: 'asc' }] },
  });
});

test('other variables stand beside the filters', () => {
  const { Filters, ...rest } = getVariables({ ...users, sort: [...users.sort], variables: { Id: '7' } });
  expect(rest).toEqual({ Id: '7' });
  expect(Filters.Sort).toEqual(users.sort);
});

const calls = [
  { label: 'Call', value: 1 },
  { label: 'Mail', value: 2 },
];
test.each<[string, Partial<Settings>, string]>([
  ['the option of a value, number or text', { options: calls, value: '2' }, 'Mail'],
  ['the first key without a value', { options: calls, defFirstValue: true }, '1'],
  ['nothing for an unknown value', { options: calls, value: 9 }, ''],
  ['a stored pair by its label', { disp: 'FullName', value: { value: '7', label: 'Asha' } }, 'Asha'],
  [
    'a record by its shown members',
    { disp: ['Make', 'Model'], value: { Make: 'Tata', Model: 'Nexon' } },
    'Tata | Nexon',
  ],
  [
    'several records',
    { disp: 'Name', multi: true, value: [{ Name: 'Ravi' }, { Name: 'Asha' }] },
    'Ravi, Asha',
  ],
  ['the default', { defaultValue: 'Any', value: null }, 'Any'],
])('a field shows %s', (_name, settings, text) => {
  expect(fieldText({ itemKey: 'value', ...settings })).toBe(text);
});

test('a row shows other members than those searched', () => {
  const settings: Settings = {
    itemKey: 'Id',
    disp: ['Desc'],
    dispPref: 'dispKey',
    dispKey: ['Make', 'Owner.Name'],
  };
  expect(rowParts(settings, { Desc: 'x', Make: 'Tata', Owner: { Name: ' Asha ' } })).toEqual([
    'Tata',
    'Asha',
  ]);
  expect(rowParts({ itemKey: 'Name' }, { Name: 'Loan | Home' })).toEqual(['Loan', 'Home']);
  expect(getLabel({ a: 0, b: 'x', c: '' }, ['a', 'b', 'c'])).toBe('x');
});

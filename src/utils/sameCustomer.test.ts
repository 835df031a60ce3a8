import { isCorrected, isSameCustomer, type Person } from './sameCustomer';

const uma = { FullName: 'Uma Nair', Mobile: '9811111111' };

test.each<[boolean, string, Person, Person]>([
  [true, 'one record, however he is written by now', { ...uma, Id: 'c1' }, { Id: 'c1', FullName: 'Uma Rao' }],
  [false, 'two records, however alike', { ...uma, Id: 'c1' }, { ...uma, Id: 'c2' }],
  [true, 'somebody typed who has a record', uma, { ...uma, Id: 'c1', FullName: 'uma  nair ' }],
  [true, 'somebody typed twice', uma, { ...uma }],
  [false, 'a relative with the same phone', { ...uma, Id: 'c1' }, { ...uma, FullName: 'Gopi Nair' }],
  [false, 'a namesake with another phone', uma, { ...uma, Mobile: '9822222222' }],
  [false, 'somebody whose name is not known yet', uma, { Mobile: uma.Mobile }],
  [false, 'nobody and somebody', {}, uma],
  [false, 'nobody twice', {}, { FullName: '', Mobile: '' }],
])('%s: %s', (isSame, _case, one, other) => {
  expect([isSameCustomer(one, other), isSameCustomer(other, one)]).toEqual([isSame, isSame]);
});

test.each<[boolean, string, Person]>([
  [true, 'another spelling', { ...uma, FullName: 'Uma Nayar' }],
  [true, 'another number', { FullName: 'uma  nair', Mobile: '9822222222' }],
  [false, 'another name and number', { FullName: 'Gopi Rao', Mobile: '9822222222' }],
  [false, 'another number without a name', { Mobile: '9822222222' }],
])('a correction is %s for %s', (expected, _case, now) => {
  expect(isCorrected(uma, now)).toBe(expected);
  expect(isCorrected(now, uma)).toBe(expected);
});

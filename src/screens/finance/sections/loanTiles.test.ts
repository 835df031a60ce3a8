import { detailsTile, loanRights } from './loanTiles';

const loan = { Finance: { ProductType: 'Loan' } };
const reported = { Finance: { ProductType: 'Loan', Loan: { CreditReport: { Id: 'r1' } } } };

test.each([
  ['TC', loan, 'converts copies requestsReport assesses'],
  ['TC', { ...reported, ParentId: 'first' }, 'converts reportId assesses'],
  ['SM', { ...loan, ParentId: '00000000-0000-0000-0000-000000000000' }, 'converts copies requestsReport'],
  ['TL', {}, 'copies requestsReport'],
  ['BL', loan, 'requestsReport'],
  ['POS', loan, 'converts'],
  ['POS', reported, 'converts reportId'],
  ['User', reported, ''],
])('what %s may do with %j', (role, lead, expected) => {
  const rights = Object.entries(loanRights(lead as never, role)).filter(([, right]) => right);
  expect(rights.map(([name]) => name).join(' ')).toBe(expected);
});

test('a title is cut after 14 characters', () => {
  expect(detailsTile('Education Loan').txt).toBe('Education Loan\nDetails');
  expect(detailsTile('Money Back Loan').txt).toBe('Money Back Loa…\nDetails');
});

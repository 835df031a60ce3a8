import { getBankLogo } from '@/utils/lender';

import { getCrRepFromLead, getExpReq, getJsonCreditReport, trimAccountNumber } from './report';

const answer = (Id: string) => ({ Id, HtmlReport: `{"SCORE":{"BureauScore":"${Id}"}}` });
const both = { Id: 'r', ExpReq: answer('701'), EquiReq: answer('655') };
const listed = (...reports: object[]) => ({ MyCreditReports: { CreditReports: reports } });

test.each([
  ['both answers', both, undefined, '701'],
  ['a list', listed(both, { ...both, ExpReq: answer('400') }), undefined, '701'],
  ['Equifax alone', { Id: 'r', EquiReq: answer('655') }, undefined, '655'],
  ['a named bureau', both, 'Equifax', '655'],
  ['a named bureau that did not answer', { Id: 'r', ExpReq: answer('701') }, 'Equifax', undefined],
  ['another bureau', both, 'Cibil', undefined],
  ['a report without Id', { ...both, Id: '' }, undefined, undefined],
  ['an empty list', listed(), undefined, undefined],
  ['no answer yet', undefined, undefined, undefined],
])('picks from %s', (_case, source, bureau, score) => {
  expect(getExpReq(source, bureau)?.Id).toBe(score);
  expect(getJsonCreditReport(source, bureau)?.HtmlReport?.SCORE?.BureauScore).toBe(score);
});

test('a text that is no report is none, and a report is read only once', () => {
  expect(getJsonCreditReport({ Id: 'r', ExpReq: { Id: 'a', HtmlReport: '<html>' } })).toBeNull();
  expect(getJsonCreditReport({ Id: 'r', ExpReq: { Id: 'a', HtmlReport: '' } })).toBeNull();
  expect(getJsonCreditReport({ Id: 'r', ExpReq: { Id: 'a', HtmlReport: null } })).toEqual({
    HtmlReport: null,
  });
  expect(getJsonCreditReport(both)?.HtmlReport).toBe(getJsonCreditReport(listed(both))?.HtmlReport);
});

test('a lead sent by a customer shows the report of that customer', () => {
  const lead = { CreditReport: { Id: 'own' }, Finance: { Loan: { CreditReport: { Id: 'loan' } } } };
  const CrReport = { Id: 'customer' };
  expect(getCrRepFromLead({ ...lead, Referrer: { Role: 'User', CrReport } })?.Id).toBe('customer');
  expect(getCrRepFromLead({ ...lead, Referrer: { Role: 'POS', CrReport } })?.Id).toBe('own');
  expect(getCrRepFromLead({ ...lead, CreditReport: { Id: '' } })?.Id).toBe('loan');
  expect(getCrRepFromLead({ Finance: null })).toBeNull();
});

test.each([
  ['HDFC BANK LTD', 'Hdfc Bank Ltd'],
  ['HDFC', 'Hdfc Bank Ltd'],
  ['ICICI BANK LIMITED', 'Icici Bank'],
  ['SOME  NEW BANK', 'Some  New Bank'],
  ['OTHER', 'empty'],
  ['Empty', 'empty'],
])('the logo of %s is the file %s', (name, file) => {
  expect(getBankLogo(name)).toMatch(new RegExp(`/store/static/financelogos/banklogos/${file}\\.jpg$`));
});

test('account numbers show their last four characters', () => {
  expect(['4111222233334444', '123', 42, undefined].map(trimAccountNumber)).toEqual([
    'XXXX4444',
    'XXXX123',
    '',
    '',
  ]);
});

import type { Account, Enquiry, ParsedCreditReport } from '../shared/report';
import {
  AggregateOnTimePayments,
  getActiveStatusArray,
  getAllActiveAccounts,
  getClosedStatusArray,
  getCreditCardArray,
  getLoanArray,
  getOthersArray,
  retreiveAllAccounts,
  retrieveAllEnquires,
  totalCreditLimit,
} from './analysis';

const reportOf = (accounts: Account[], enquiries: Enquiry[] = []): ParsedCreditReport => ({
  CAIS_Account: { CAISAccountDETAILS: accounts },
  CAPS: { CAPSApplicationDetails: enquiries },
});
const card = (limit: string, balance: string, more: Account = {}): Account => ({
  Account_Type: '10',
  Account_Status: '11',
  Open_Date: '20200105',
  Credit_Limit_Amount: limit,
  Current_Balance: balance,
  ...more,
});

test.each<[type: string | undefined, classes: string]>([
  ['10', 'card'],
  ['02', 'loan'],
  ['37', 'card loan'],
  ['16', 'other'],
  ['1', 'other'],
  ['Home Loan', 'loan'],
  ['gold CREDIT CARD loan', 'card loan'],
  [undefined, 'other'],
])('an account of type %s is: %s', (Account_Type, classes) => {
  const accounts = [{ Account_Type }];
  const lists = { card: getCreditCardArray, loan: getLoanArray, other: getOthersArray };
  const found = Object.entries(lists).filter(([, pick]) => pick(accounts).length);
  expect(found.map(([name]) => name).join(' ')).toBe(classes);
});

test.each<[status: string | undefined, state: string]>([
  ['11', 'active'],
  ['DEFAULTVALUE', 'active'],
  ['ACTIVE', 'active'],
  ['13', 'closed'],
  ['00', 'closed'],
  ['43', 'closed'],
  ['CLOSED', 'closed'],
  ['active', 'neither'],
  ['99', 'neither'],
  [undefined, 'neither'],
])('an account of status %s is %s', (Account_Status, state) => {
  const accounts = [{ Account_Status }];
  const found = getActiveStatusArray(accounts).length ? 'active' : 'neither';
  expect(getClosedStatusArray(accounts).length ? 'closed' : found).toBe(state);
});

test.each<[case_: string, accounts: Account[], limit: number, spent: number, percent: number, band?: string]>(
  [
    ['one card', [card('200', '41')], 200, 41, 21, 'Good'],
    ['another', [card('200', '40')], 200, 40, 20, 'Excellent'],
    ['no limit', [card('0', '900')], 0, 900, 0, 'Excellent'],
    ['far over the limit', [card('100', '600')], 100, 600, 600, undefined],
    ['amounts that are none', [card('100.50', '-'), card('', 'n/a')], 100.5, 0, 0, 'Excellent'],
    ['a status in words', [card('100', '90', { Account_Status: 'ACTIVE' })], 0, 0, 0, 'Excellent'],
    ['no opening date', [card('100', '90', { Open_Date: ' ' })], 0, 0, 0, 'Excellent'],
    ['a loan', [card('100', '90', { Account_Type: '05' })], 0, 0, 0, 'Excellent'],
  ],
)('utilisation: %s', (_case, accounts, limit, spent, percent, band) => {
  expect(totalCreditLimit(reportOf(accounts))).toEqual({
    sumOfAllCreditLimit: limit,
    sumOfAllSpends: spent,
    percentOfSumOfAllSpends: percent,
    creditUtilisationScore: band,
  });
});

const paid = (...days: (string | undefined)[]): Account => ({
  CAISAccountHistory: days.map((Days_Past_Due) => ({ Days_Past_Due })),
});
test.each<[accounts: Account[], inTime: number, late: number, band?: string]>([
  [[paid('0', '30', '95', 'STD', '', undefined, '-1')], 33, 67, 'Poor'],
  [[paid('0', '0'), paid('0', '0', '0', '0', '0', '5')], 88, 12, 'Average'],
  [[paid('0', '000')], 100, 0, 'Excellent'],
  // Nothing to count is no verdict on anybody.
  [[paid('STD', '')], 0, 0, undefined],
  [[{ CAISAccountHistory: { Days_Past_Due: '0' } }], 100, 0, 'Excellent'],
])('payments in time: %j', (accounts, correctPayments, delayedPayments, paymentScore) => {
  expect(AggregateOnTimePayments(reportOf(accounts))).toEqual({
    correctPayments,
    delayedPayments,
    ...(paymentScore && { paymentScore }),
  });
});

test.each<[opened: string[], text: string, band: string | number]>([
  [['20260511'], '0 year 7 months', 'Average'],
  [['20261201'], '0 year', 'Average'],
  [['20251211'], '1 year', 'Average'],
  [['20240111', '20250101'], '2 years 11 months', 'Average'],
  [['2023-12-11'], '3 years', 'Good'],
  [['20231212'], '2 years 11 months', 'Average'],
  [['20151110', ''], '11 years 1 month', 'Excellent'],
  [['20270101'], '0 year', 'Average'],
  [['20230230', 'soon'], 'No active accounts', 0],
])('credit age of accounts opened %j', (dates, OldestDate, CreditHistoryAgeScore) => {
  const accounts = dates.map((Open_Date) => card('', '', { Open_Date }));
  const closed = card('', '', { Open_Date: '19990101', Account_Status: '13' });
  const age = getAllActiveAccounts(reportOf([closed, ...accounts]), new Date(2026, 11, 11));
  expect(age).toMatchObject({ OldestDate, CreditHistoryAgeScore });
});

test('enquiries go by the code, then by the words', () => {
  const enquiries = [
    ['13', '10', 'other'],
    ['13', '22', 'loan'],
    ['Personal Loan', '', 'loan'],
    ['2', '6', 'card'],
    ['Credit Card', '', 'card'],
    ['8', '35', 'other'],
  ].map(([Enquiry_Reason, Finance_Purpose, kind]) => ({ Enquiry_Reason, Finance_Purpose, kind }));
  const found = retrieveAllEnquires(reportOf([], enquiries));
  const of = (kind: string) => enquiries.filter((enquiry) => enquiry.kind === kind);
  expect(found).toMatchObject({
    LoanEnquires: of('loan'),
    CreditCardEnquires: of('card'),
    OtherEnquiries: of('other'),
    OtherEnquiriesLength: 2,
  });
});

test('an account that is card and loan counts twice; an empty report counts nothing', () => {
  expect(retreiveAllAccounts(reportOf([{ Account_Type: '37' }])).TotalAccountsScore).toBe('Average');
  expect(retreiveAllAccounts({ CAIS_Account: { CAISAccountDETAILS: '' } })).toMatchObject({
    ActiveAccountsLength: 0,
    ClosedAccountLength: 0,
    TotalAccountsScore: 'Poor',
  });
});

test('a bureau that writes a list of one as the bare record is understood', () => {
  const history = { Year: '2025', Month: '03', Days_Past_Due: '0' };
  const report: ParsedCreditReport = {
    CAIS_Account: { CAISAccountDETAILS: card('1000', '100', { CAISAccountHistory: history }) },
    CAPS: { CAPSApplicationDetails: { Enquiry_Reason: '1' } },
  };
  expect(retreiveAllAccounts(report).CreditCardArrayLength).toBe(1);
  expect(retrieveAllEnquires(report).CreditCardEnquiresLength).toBe(1);
  expect(AggregateOnTimePayments(report).correctPayments).toBe(100);
});

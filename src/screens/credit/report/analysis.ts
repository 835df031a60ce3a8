import { i18n } from '@/translations';

import { retrieveCreditScoreMeter, type FactorBand } from '../shared/bands';
import { listOf, type Account, type Enquiry, type ParsedCreditReport } from '../shared/report';
import { retreiveAccountType, statusOf } from './codes';
import { monthsSince, readBureauDate, writeAge } from './dates';

type Accounts = readonly Account[];

/** What is worked out from a report is kept with it: reports run to several hundred accounts. */
function oncePerReport<Result>(work: (report: ParsedCreditReport) => Result) {
  const known = new WeakMap<ParsedCreditReport, Result>();
  return (report: ParsedCreditReport): Result => {
    if (!known.has(report)) known.set(report, work(report));
    return known.get(report) as Result;
  };
}

/** A code in the bureau's words, other texts as they are. */
const kindOf = ({ Account_Type }: Account) =>
  (retreiveAccountType(Account_Type) || (Account_Type ?? '')).toLowerCase();
const isCard = (account: Account) => kindOf(account).includes('credit card');
const isLoan = (account: Account) => kindOf(account).includes('loan');

/** A loan on a credit card stands in both lists. */
export const getCreditCardArray = (accounts: Accounts): Account[] => accounts.filter(isCard);
export const getLoanArray = (accounts: Accounts): Account[] => accounts.filter(isLoan);
export const getOthersArray = (accounts: Accounts): Account[] =>
  accounts.filter((account) => !isCard(account) && !isLoan(account));

const isActive = ({ Account_Status = '' }: Account) =>
  Account_Status.includes('ACTIVE') || statusOf(Account_Status) === 'ACTIVE';
/** Everything else that a code can say, "No Suit Filed" included, counts as closed. */
const isClosed = ({ Account_Status = '' }: Account) =>
  Account_Status.includes('CLOSED') || !['ACTIVE', undefined].includes(statusOf(Account_Status));

export const getActiveStatusArray = (accounts: Accounts): Account[] => accounts.filter(isActive);
export const getClosedStatusArray = (accounts: Accounts): Account[] => accounts.filter(isClosed);

export const accountsOf = (report: ParsedCreditReport): Accounts =>
  listOf(report.CAIS_Account?.CAISAccountDETAILS);

/** What a text begins with as an amount; a text that is none adds nothing. */
const amountOf = (text: string | undefined) => Number.parseFloat(text ?? '') || 0;
const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);
/** Rounded to whole per cent. */
const share = (part: number, whole: number) => (whole === 0 ? 0 : Math.round((part / whole) * 100));

/** How much of the limits of the active cards is in use. */
export const totalCreditLimit = oncePerReport((report) => {
  const cards = getCreditCardArray(accountsOf(report)).filter(
    // Only a status code counts here, no status in words.
    ({ Open_Date, Account_Status }) => Open_Date?.trim() && statusOf(Account_Status) === 'ACTIVE',
  );
  const sumOfAllCreditLimit = sum(cards.map((card) => amountOf(card.Credit_Limit_Amount)));
  const sumOfAllSpends = sum(cards.map((card) => amountOf(card.Current_Balance)));
  const percentOfSumOfAllSpends = share(sumOfAllSpends, sumOfAllCreditLimit);
  return {
    sumOfAllCreditLimit,
    sumOfAllSpends,
    percentOfSumOfAllSpends,
    creditUtilisationScore: retrieveCreditScoreMeter(percentOfSumOfAllSpends, 'creditUtilisationScore'),
  };
});

/** The shares of monthly payments made in time and late, over all accounts. */
export const AggregateOnTimePayments = oncePerReport(
  (report): { correctPayments: number; delayedPayments: number; paymentScore?: FactorBand } => {
    let inTime = 0;
    let counted = 0;
    for (const account of accountsOf(report)) {
      for (const { Days_Past_Due } of listOf(account.CAISAccountHistory)) {
        const days = Number.parseInt(Days_Past_Due ?? '', 10);
        if (!(days >= 0)) continue;
        counted += 1;
        if (days === 0) inTime += 1;
      }
    }
    if (!counted) return { correctPayments: 0, delayedPayments: 0 };
    const correctPayments = share(inTime, counted);
    return {
      correctPayments,
      delayedPayments: 100 - correctPayments,
      paymentScore: retrieveCreditScoreMeter(correctPayments, 'paymentHistoryscore'),
    };
  },
);

export const retreiveAllAccounts = oncePerReport((report) => {
  const accounts = accountsOf(report);
  const CreditCardArray = getCreditCardArray(accounts);
  const LoanArray = getLoanArray(accounts);
  const count = CreditCardArray.length + LoanArray.length + getOthersArray(accounts).length;
  return {
    CreditCardArray,
    LoanArray,
    CreditCardArrayLength: CreditCardArray.length,
    LoanArrayLength: LoanArray.length,
    ActiveAccountsLength: getActiveStatusArray(accounts).length,
    ClosedAccountLength: getClosedStatusArray(accounts).length,
    TotalAccountsScore: retrieveCreditScoreMeter(count, 'numberOfAccountsScore'),
  };
});

const loanReasons = ['13', '11'];
const loanPurposes = ['35', '22', '6'];
const cardReasons = ['1', '2'];

/** What a lender asked for, as far as the bureau's codes tell. */
export function enquiryCodeOf({
  Enquiry_Reason = '',
  Finance_Purpose = '',
}: Enquiry): 'Loan' | 'Credit' | undefined {
  if (loanReasons.includes(Enquiry_Reason) && loanPurposes.includes(Finance_Purpose)) return 'Loan';
  return cardReasons.includes(Enquiry_Reason) ? 'Credit' : undefined;
}

function enquiryKindOf(enquiry: Enquiry): 'loan' | 'card' | 'other' {
  const code = enquiryCodeOf(enquiry);
  const reason = enquiry.Enquiry_Reason?.toLowerCase() ?? '';
  if (code === 'Loan' || reason.includes('loan')) return 'loan';
  return code === 'Credit' || reason.includes('credit card') ? 'card' : 'other';
}

export const retrieveAllEnquires = oncePerReport((report) => {
  const kinds = { loan: [] as Enquiry[], card: [] as Enquiry[], other: [] as Enquiry[] };
  for (const enquiry of listOf(report.CAPS?.CAPSApplicationDetails))
    kinds[enquiryKindOf(enquiry)].push(enquiry);
  return {
    LoanEnquires: kinds.loan,
    CreditCardEnquires: kinds.card,
    OtherEnquiries: kinds.other,
    LoanEnquiresLength: kinds.loan.length,
    CreditCardEnquiresLength: kinds.card.length,
    OtherEnquiriesLength: kinds.other.length,
  };
});

const creditStart = oncePerReport((report) => {
  const dates = getActiveStatusArray(accountsOf(report)).flatMap(
    (account) => readBureauDate(account.Open_Date) ?? [],
  );
  return dates.length ? new Date(Math.min(...dates.map(Number))) : undefined;
});

/** How long the oldest account that is still active has been open. */
export function getAllActiveAccounts(report: ParsedCreditReport, now = new Date()) {
  const accounts = accountsOf(report);
  const start = creditStart(report);
  const months = start ? monthsSince(start, now) : 0;
  return {
    creditCardArrayLength: getCreditCardArray(accounts).length,
    loanArrayLength: getLoanArray(accounts).length,
    othersArrayLength: getOthersArray(accounts).length,
    OldestDate: start ? writeAge(months, true) : i18n.t('No active accounts'),
    CreditHistoryAgeScore: start
      ? retrieveCreditScoreMeter(Math.floor(months / 12) + (months % 12) / 100, 'creditHistoryScore')
      : (0 as const),
  };
}

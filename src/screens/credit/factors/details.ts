import { i18n } from '@/translations';
import { formatINRCurrency } from '@/utils/format';

import { retreiveAccountType } from '../report/codes';
import { monthsSince, readBureauDate, writeAge, writeBureauDate } from '../report/dates';
import type { Account } from '../shared/report';

/** The screens that list accounts, by their routes. */
export type AccountScreen = 'Payment' | 'TotalAcc' | 'CcHistorytab' | 'CcUtilisation';

/** An amount in rupees, "-" for a text that is none. */
const rupees = (text: string | undefined): string => {
  const amount = Number.parseFloat(text ?? '');
  return Number.isNaN(amount) ? '-' : formatINRCurrency(amount);
};

const holders: Readonly<Record<string, string>> = { 1: 'individual', 3: 'entity or organization' };

/** What an opened row of a screen says about its account. */
export function detailsOf(
  screen: AccountScreen,
  account: Account,
  now = new Date(),
): [label: string, value: string][] {
  const reported = writeBureauDate(account.Date_Reported);
  if (screen === 'TotalAcc') {
    const holder = account.AccountHoldertypeCode ?? '';
    return [
      ['Account opening date', writeBureauDate(account.Open_Date)],
      ['Account Holder Type', i18n.t(holders[holder] ?? holder)],
      ['Outstanding amount', rupees(account.Current_Balance)],
      ['Last updated on', reported],
      ['Highest Credit', account.Highest_Credit_or_Original_Loan_Amount || '-'],
      ['Credit limit Amount', rupees(account.Credit_Limit_Amount)],
    ];
  }
  if (screen === 'CcHistorytab') {
    const opened = readBureauDate(account.Open_Date);
    return [
      ['Account type', i18n.t(retreiveAccountType(account.Account_Type))],
      ['Age of Account', opened ? writeAge(monthsSince(opened, now)) : ''],
      ['Last updated on', reported],
    ];
  }
  if (screen === 'CcUtilisation') {
    return [
      ['Highest Limit', rupees(account.Credit_Limit_Amount)],
      ['Limit Used', rupees(account.Current_Balance)],
      ['Last updated on', reported],
    ];
  }
  return [];
}

import { useMemo, type ReactElement } from 'react';

import { accountsOf, getCreditCardArray, getLoanArray, getOthersArray } from '../report/analysis';
import type { ParsedCreditReport } from '../shared/report';
import type { AccountScreen } from './details';
import { FetchAccountDetails } from './FetchAccountDetails';

type Props = { cr: ParsedCreditReport; currentScreen: AccountScreen; header: ReactElement };

/** All accounts of a report: cards, loans, others. */
export function CcTotalAccounts({ cr, currentScreen, header }: Props) {
  const groups = useMemo(() => {
    const accounts = accountsOf(cr);
    return [
      { title: 'Credit Cards', accounts: getCreditCardArray(accounts) },
      { title: 'Loan Accounts', accounts: getLoanArray(accounts) },
      { title: 'Others', accounts: getOthersArray(accounts) },
    ];
  }, [cr]);
  return <FetchAccountDetails groups={groups} currentScreen={currentScreen} header={header} />;
}

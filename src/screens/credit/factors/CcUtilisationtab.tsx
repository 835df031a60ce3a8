import { useMemo } from 'react';

import { Page } from '@/components/ui/Page';
import { palette } from '@/theme/palette';
import { formatINRCurrency } from '@/utils/format';
import type { ScreenProps } from '@/utils/navigation';

import { retreiveAllAccounts, totalCreditLimit } from '../report/analysis';
import { FetchAccountDetails } from './FetchAccountDetails';
import { SummaryCard } from './SummaryCard';

const colours = { Excellent: palette.secondary, Good: palette.secondary, Average: 'orange', Poor: 'red' };

/** How much of the limits of all cards is in use. */
export default function CcUtilisationtab({ route }: ScreenProps<'CcUtilisation'>) {
  const { cr } = route.params;
  const { percentOfSumOfAllSpends, sumOfAllSpends, sumOfAllCreditLimit, creditUtilisationScore } =
    totalCreditLimit(cr);
  const color = creditUtilisationScore && colours[creditUtilisationScore];
  const groups = useMemo(
    () => [{ title: 'Credit Cards', accounts: retreiveAllAccounts(cr).CreditCardArray }],
    [cr],
  );
  return (
    <Page fixed title="Credit_Card">
      <FetchAccountDetails
        groups={groups}
        currentScreen="CcUtilisation"
        header={
          <SummaryCard
            verdict={['Your Credit Utilisation', ' is ']}
            band={creditUtilisationScore}
            color={color}
            share={{ percent: percentOfSumOfAllSpends, color: color ?? 'red' }}
            figures={[
              { value: `${percentOfSumOfAllSpends}%`, caption: 'Your Credit Utilisation' },
              { value: formatINRCurrency(sumOfAllSpends), caption: 'Total Spends' },
              { value: formatINRCurrency(sumOfAllCreditLimit), caption: 'Total credit limit' },
            ]}
          />
        }
      />
    </Page>
  );
}

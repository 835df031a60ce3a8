import { Page } from '@/components/ui/Page';
import { palette } from '@/theme/palette';
import type { ScreenProps } from '@/utils/navigation';

import { getAllActiveAccounts, retreiveAllAccounts } from '../report/analysis';
import { CcTotalAccounts } from './CcTotalAccounts';
import { SummaryCard } from './SummaryCard';

const colours: Readonly<Record<string, string>> = {
  Excellent: palette.secondary,
  Good: palette.secondary,
  Average: 'orange',
};

/** How long the oldest active account has been open. */
export default function CcHistorytab({ route }: ScreenProps<'CcHistorytab'>) {
  const { cr } = route.params;
  const { OldestDate, CreditHistoryAgeScore } = getAllActiveAccounts(cr);
  return (
    <Page fixed title="Credit_History">
      <CcTotalAccounts
        cr={cr}
        currentScreen="CcHistorytab"
        header={
          <SummaryCard
            verdict={['Your age of credit', 'history is']}
            band={CreditHistoryAgeScore}
            color={colours[CreditHistoryAgeScore ?? '']}
            figures={[
              { value: retreiveAllAccounts(cr).ActiveAccountsLength, caption: 'Total active accounts' },
              { value: OldestDate, caption: 'Age of oldest active account' },
            ]}
          />
        }
      />
    </Page>
  );
}

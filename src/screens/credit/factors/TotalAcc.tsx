import { Page } from '@/components/ui/Page';
import { palette } from '@/theme/palette';
import type { ScreenProps } from '@/utils/navigation';

import { retreiveAllAccounts } from '../report/analysis';
import { CcTotalAccounts } from './CcTotalAccounts';
import { SummaryCard } from './SummaryCard';

const colours = {
  Excellent: palette.secondary,
  Good: palette.secondary,
  Poor: '#FAC353',
  Average: undefined,
};

/** How many accounts there are, active and closed. */
export default function TotalAcc({ route }: ScreenProps<'TotalAcc'>) {
  const { cr } = route.params;
  const { ActiveAccountsLength, ClosedAccountLength, TotalAccountsScore } = retreiveAllAccounts(cr);
  return (
    <Page fixed title="Total_Accounts">
      <CcTotalAccounts
        cr={cr}
        currentScreen="TotalAcc"
        header={
          <SummaryCard
            verdict={['Your Number of', 'account is']}
            band={TotalAccountsScore}
            color={TotalAccountsScore && colours[TotalAccountsScore]}
            figures={[
              { value: ActiveAccountsLength + ClosedAccountLength, caption: 'Total account(s)' },
              { value: ActiveAccountsLength, caption: 'Active account' },
              { value: ClosedAccountLength, caption: 'Closed account(s)' },
            ]}
          />
        }
      />
    </Page>
  );
}

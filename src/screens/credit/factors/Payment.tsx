import { Page } from '@/components/ui/Page';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import type { ScreenProps } from '@/utils/navigation';

import { AggregateOnTimePayments } from '../report/analysis';
import { CcTotalAccounts } from './CcTotalAccounts';
import { SummaryCard } from './SummaryCard';

const colours = { Excellent: palette.secondary, Good: palette.secondary, Average: '#F97E49', Poor: 'red' };

/** How many monthly payments were made on time, and the accounts they belong to. */
export default function Payment({ route }: ScreenProps<'Payment'>) {
  const { Colors } = useTheme();
  const { cr } = route.params;
  const { correctPayments, delayedPayments, paymentScore } = AggregateOnTimePayments(cr);
  // A report may tell of accounts without a single payment.
  const percent = (share: number) => (paymentScore ? `${share}%` : 'N/A');
  return (
    <Page fixed title="Payment_History">
      <CcTotalAccounts
        cr={cr}
        currentScreen="Payment"
        header={
          <SummaryCard
            verdict={['Your Payment', 'History is']}
            band={paymentScore ?? 'Unknown'}
            color={paymentScore && colours[paymentScore]}
            share={{ percent: correctPayments, color: Colors.secondary }}
            figures={[
              { value: percent(correctPayments), caption: 'On-time Payments' },
              { value: percent(delayedPayments), caption: 'Late Payments' },
            ]}
          />
        }
      />
    </Page>
  );
}

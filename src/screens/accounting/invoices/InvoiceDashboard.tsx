import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { Dashboard, FigureGroup, FigureTile, TotalBanner, useScope } from '../shared/Dashboard';
import { ofMyCompanies } from '../shared/documents';
import { sumOf } from '../shared/figures';
import { toneOf, tones } from '../shared/tones';
import { INVOICES } from './documents';

const groups = [
  {
    title: 'Approval Status',
    column: 'Status',
    tiles: [
      ['Pending Approval', 'Pending', 'GrandTotal'],
      ['Approved', 'Approved', 'GrandTotal'],
      ['Rejected', 'Rejected', 'GrandTotal'],
    ],
  },
  {
    title: 'Payment Status',
    column: 'PaymentStatus',
    tiles: [
      ['Unpaid', 'Unpaid', 'GrandTotal'],
      ['Partially Paid', 'Partial', 'BalanceAmount'],
      ['Paid', 'Paid', 'PaidAmount'],
    ],
  },
] as const;

export default function InvoiceDashboard() {
  const { Colors } = useTheme();
  const nav = useNav();
  const scope = useScope('InvoiceDate');
  const read = useRead(INVOICES, { Filters: { Conditions: scope.conditions, Hierarchy: ofMyCompanies } });
  const invoices = read.rows;
  return (
    <Dashboard
      title="Invoice Dashboard"
      scope={scope}
      read={read}
      shortcuts={[
        ['Create', 'add-circle', tones.green, 'CreateInvoice'],
        ['Credit Note', 'receipt-outline', tones.coral, 'CreateCreditNote'],
        ['View All', 'list', Colors.primary, 'ViewInvoices'],
        ['Customers', 'people', tones.purple, 'ViewCustomers'],
        ['Approvals', 'checkmark-done', tones.lime, 'AccountingApprovals'],
      ]}
    >
      <TotalBanner
        title="Total Invoices"
        count={invoices.length}
        amount={sumOf(invoices, (one) => one.GrandTotal)}
      />
      {groups.map(({ title, column, tiles }) => (
        <FigureGroup key={title} title={title}>
          {tiles.map(([name, state, summed]) => {
            const counted = invoices.filter((one) => one[column] === state);
            return (
              <FigureTile
                key={name}
                title={name}
                count={counted.length}
                amount={sumOf(counted, (one) => one[summed])}
                color={toneOf(state)}
                onPress={() => nav.navigate('ViewInvoices', { filterPreset: { [column]: state } })}
              />
            );
          })}
        </FigureGroup>
      ))}
    </Dashboard>
  );
}

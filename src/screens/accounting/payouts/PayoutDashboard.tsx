import { useState } from 'react';

import { useForm } from '@/components/forms/formState/useForm';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import type { FieldValues, Filters } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { translated } from '../shared/choices';
import { Dashboard, FigureGroup, FigureTile, TotalBanner, useScope } from '../shared/Dashboard';
import { ofMyCompanies } from '../shared/documents';
import { tones } from '../shared/tones';
import { PAYOUT_DASHBOARD_STATS } from './documents';
import { figuresOf, getDateRange, periods, type Days, type Period } from './stats';

const columns = ['CompanyId', 'Company.CompanyName', 'ApprovalStatus', 'PaymentStatus'];
const grouped: Filters = {
  GroupBy: {
    Groups: [
      { Cols: columns, SelCols: columns, Aggregate: 'Count', RetCol: 'Count' },
      { Cols: ['NetAmount'], SelCols: '', Aggregate: 'Sum', SkipGroup: true, RetCol: 'TotalAmount' },
      { Cols: ['PaidAmount'], SelCols: '', Aggregate: 'Sum', SkipGroup: true, RetCol: 'PaidAmountSum' },
    ],
  },
  Relations: ['Company'],
  Hierarchy: ofMyCompanies,
  Pagination: { Skip: 0, Count: 1000 },
};

export default function PayoutDashboard() {
  const { Colors } = useTheme();
  const nav = useNav();
  const scope = useScope('PayoutDate');
  const { control, watch } = useForm<{ Period: Period }>();
  const [custom, setCustom] = useState<Days>();
  const read = useRead(
    PAYOUT_DASHBOARD_STATS,
    { Filters: { ...grouped, Conditions: scope.conditions } },
    { fetchPolicy: 'no-cache' },
  );
  const { total, pending, approved, unpaid, paid } = figuresOf(read.rows);

  const setRange = (days: Days) => {
    setCustom(days);
    scope.setRange(days);
  };
  const opens = (filterPreset: FieldValues) => () => nav.navigate('ViewPayouts', { filterPreset });

  const select = (
    <FormSelect
      control={control}
      name="Period"
      label="Period"
      defaultValue="thisFY"
      options={translated(periods)}
      required
      onChange={(period = 'thisFY') => scope.setRange((today) => getDateRange(period, custom, today))}
    />
  );
  return (
    <Dashboard
      title="Payout Dashboard"
      scope={{ ...scope, setRange }}
      period={{ select, isCustom: watch('Period') === 'custom' }}
      read={read}
      shortcuts={[
        ['Create', 'add-circle', tones.green, 'CreatePayout'],
        ['View All', 'list', Colors.primary, 'ViewPayouts'],
        ['Vendors', 'people', tones.purple, 'ViewVendors'],
        ['Approvals', 'checkmark-done', tones.lime, 'AccountingApprovals'],
      ]}
    >
      <TotalBanner title="Total Payouts" {...total} />
      <FigureGroup title="Approval Status">
        <FigureTile
          title="Pending Approval"
          {...pending}
          color={tones.orange}
          onPress={opens({ ApprovalStatus: false })}
        />
        <FigureTile
          title="Approved"
          {...approved}
          color={tones.green}
          onPress={opens({ ApprovalStatus: true })}
        />
      </FigureGroup>
      <FigureGroup title="Payment Status">
        <FigureTile
          title="Unpaid"
          {...unpaid}
          color={tones.red}
          onPress={opens({ PaymentStatus: 'Unpaid' })}
        />
        <FigureTile title="Paid" {...paid} color={tones.green} onPress={opens({ PaymentStatus: 'Paid' })} />
      </FigureGroup>
    </Dashboard>
  );
}

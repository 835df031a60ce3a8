import { under, type Filters } from '@/graphql/filters';

import { CallFooter, type CallTab } from '../shared/CallFooter';
import { CountDashboard } from '../shared/CountDashboard';
import { updatedWithin, type CallRange } from '../shared/dateBounds';
import { leadModels } from '../shared/documents';
import { leadStatuses } from '../shared/statuses';

const tabs: CallTab[] = [
  { label: 'Dashboard', icon: 'home', screen: 'LeadDash' },
  { label: 'My Leads', icon: 'cart-plus', screen: 'MyLeads' },
];

const countsByStatus = (range: CallRange): Filters => ({
  GroupBy: {
    Groups: [{ Cols: ['Lead.Status'], Aggregate: 'Count', RetCol: 'Count', SelCols: 'Lead.Status' }],
  },
  Sort: [{ Field: 'Status', Order: 'desc' }],
  Conditions: updatedWithin(range),
  Hierarchy: under('OwnerId', 'ReferrerId', 'TcallerId'),
});

/** The leads that the user or anybody below works on, counted by status. */
export default function LeadDashboard() {
  return (
    <CountDashboard
      title="Lead Dashboard"
      query={leadModels.Calls.queries.myLeads}
      filtersOf={countsByStatus}
      statuses={leadStatuses}
      opens="LeadCall"
      footer={<CallFooter tabs={tabs} />}
    />
  );
}

import { CountDashboard } from '../shared/CountDashboard';
import { campaignModels } from '../shared/documents';
import { campaignStatuses } from '../shared/statuses';
import { countsByStatus } from './counts';

/** The user's campaign calls, counted by status. */
export default function RuzuraroDashboard() {
  return (
    <CountDashboard
      title="Dashboard"
      springy
      query={campaignModels.Calls.queries.myRuzuraros}
      filtersOf={countsByStatus}
      statuses={campaignStatuses}
      opens="CampTcCall"
    />
  );
}

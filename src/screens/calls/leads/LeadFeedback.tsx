import type { ApolloCache } from '@apollo/client';

import { under, type Condition } from '@/graphql/filters';
import { useRead } from '@/hooks/useRead';
import type { ScreenProps } from '@/utils/navigation';

import { leadModels } from '../shared/documents';
import { Feedback } from '../shared/feedback/Feedback';

const outcomes = ['New', 'Declined', 'Open', 'Pending Documents', 'Followup', 'RNR', 'Busy'];
// In brackets, or the picker's search would bind to the last of them alone.
const conditions: Condition[] = [
  '(',
  ...outcomes.flatMap((name): Condition[] => ['or', `Name,=,${name}`]).slice(1),
  ')',
];

/** The call has changed its lead, which may be called again from a list that was not read anew. */
const keepStatus = (cache: ApolloCache, { Id, Status, StatusReason }: Record<string, unknown>) =>
  cache.modify({
    id: cache.identify({ __typename: 'Lead', Id: Id as string }),
    fields: {
      Status: () => Status,
      StatusReason: (old: unknown) => (StatusReason === undefined ? old : StatusReason),
    },
  });

export default function LeadFeedback({ route: { params } }: ScreenProps<'LeadFeedback'>) {
  const { ruzuraro } = params;
  // During the call a colleague may take the lead further.
  const { rows, readAgain } = useRead(
    leadModels.Calls.queries.myLeads,
    {
      Filters: {
        Conditions: [`Id,=,${ruzuraro.Id}`],
        Hierarchy: under('OwnerId', 'ReferrerId', 'TcallerId'),
      },
    },
    { beside: true },
  );
  const { Status, StatusReason } = rows[0] ?? ruzuraro;
  return (
    <Feedback
      {...params}
      readAgain={readAgain}
      ruzuraro={{ ...ruzuraro, Status, StatusReason }}
      contact={ruzuraro.Contact}
      mutation={leadModels.Calls.mutations.InsertMyLeadCall}
      keep={keepStatus}
      statuses={{ query: leadModels.LeadStatus.queries.genFindQuery, conditions }}
      reasons={leadModels.LeadStatusReason.queries.genFindQuery}
    />
  );
}

import type { ApolloCache } from '@apollo/client';

import type { Condition } from '@/graphql/filters';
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
const keepStatus = (cache: ApolloCache, { Id, Status, StatusReason = null }: Record<string, unknown>) =>
  cache.modify({
    id: cache.identify({ __typename: 'Lead', Id: Id as string }),
    fields: { Status: () => Status, StatusReason: () => StatusReason },
  });

export default function LeadFeedback({ route: { params } }: ScreenProps<'LeadFeedback'>) {
  return (
    <Feedback
      {...params}
      contact={params.ruzuraro.Contact}
      mutation={leadModels.Calls.mutations.InsertMyLeadCall}
      keep={keepStatus}
      statuses={{ query: leadModels.LeadStatus.queries.genFindQuery, conditions }}
      reasons={leadModels.LeadStatusReason.queries.genFindQuery}
    />
  );
}

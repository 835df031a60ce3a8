import type { RowOf } from '@/graphql/builder';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';
import { USERS } from '@/screens/leads/shared/view/documents';

export const INSERTMYFOLLOWUP = graphql(`
  mutation ($Input: Map) {
    InsertMyFollowup(Input: $Input) {
      Id
      LeadId
      OwnerId
      Type
      StartDate
      EndDate
      Notes
      Feedback
      CustomType
    }
  }
`);

export const FOLLOWUPTYPES = recordsOf('FollowupTypes', 'Name');

/** Whom a follow-up can be given to. */
export { USERS };
export type Executive = RowOf<ResultOf<typeof USERS>>;

import type { RowOf } from '@/graphql/builder';
import type { MYDESCENDANTS } from '@/graphql/queries';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';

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
export type Executive = RowOf<ResultOf<typeof MYDESCENDANTS>>;

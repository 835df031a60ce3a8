import type { RowOf } from '@/graphql/builder';
import { namesOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';

export const CONTACT_FOLLOWUPS = graphql(`
  query MyContactFollowups($Filters: Filters) {
    MyFollowups(Filters: $Filters) {
      Count
      Followups {
        Id
        ContactId
        Contact {
          Id
          FullName
          Mobile
        }
        UserId
        User {
          Id
          FullName
          Mobile
        }
        Type
        CustomType
        Status
        Feedback
        StartDate
        EndDate
        Notes
        CreatedAt
      }
    }
  }
`);
export type Followup = RowOf<ResultOf<typeof CONTACT_FOLLOWUPS>>;

export const INSERT_FOLLOWUP = graphql(`
  mutation InsertMyFollowup($Input: Map) {
    InsertMyFollowup(Input: $Input) {
      Id
    }
  }
`);

export const UPDATE_FOLLOWUP = graphql(`
  mutation UpdateMyFollowup($Input: Map) {
    UpdateMyFollowup(Input: $Input) {
      Id
      Status
      Feedback
      Notes
      StartDate
      EndDate
    }
  }
`);

export const FOLLOWUP_TYPES = namesOf('FollowupTypes');
export const FOLLOWUP_STATUSES = namesOf('FollowupStatuss');
export const FOLLOWUP_FEEDBACKS = namesOf('FollowupFeedbacks');

export const EXECUTIVES = graphql(`
  query MyDescendants($Id: Id, $Filters: Filters) {
    MyDescendants(Id: $Id, Filters: $Filters) {
      Count
      Hierarchys {
        UserId
        UserName
        User {
          FullName
          UserName
          Mobile
        }
      }
    }
  }
`);
export type Executive = RowOf<ResultOf<typeof EXECUTIVES>>;

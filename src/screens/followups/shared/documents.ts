import type { RowOf } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';

/** The follow-ups of everybody in the user's part of the organisation. */
export const MYFOLLOWUPS = graphql(`
  query ($Filters: Filters) {
    MyFollowups(Filters: $Filters) {
      Count
      Followups {
        Id
        OwnerId
        Owner {
          UserName
        }
        ReferrerId
        Referrer {
          UserName
        }
        CreatedById
        CreatedBy {
          UserName
        }
        LeadId
        Lead {
          Contact {
            FullName
            Mobile
            Id
          }
          ContactId
          ProductName
          ProductType
          Id
        }
        Contact {
          Id
          FullName
          Mobile
        }
        User {
          Id
          FullName
          Mobile
        }
        Type
        FollowupType {
          Name
        }
        CustomType
        StartDate
        EndDate
        DeadLine
        Feedback
        FollowupFeedback {
          Name
        }
        Status
        FollowupStatus {
          Name
        }
        Notes
      }
    }
  }
`);
export type ListedFollowup = RowOf<ResultOf<typeof MYFOLLOWUPS>>;

type Person = { Id: string; FullName: string | null; Mobile: string | null };

/** Whom a follow-up itself names: a contact, else a user. */
export const personOf = ({ Contact, User }: { Contact?: Person | null; User?: Person | null }) =>
  Contact ?? User ?? undefined;

export const MYDESCENDANTS = graphql(`
  query ($Filters: Filters) {
    MyDescendants(Filters: $Filters) {
      Count
      Hierarchys {
        UserId
        UserName
        ParentId
        Parent {
          UserName
        }
      }
    }
  }
`);

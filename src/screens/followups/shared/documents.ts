import type { RowOf } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';
import { isIdNull } from '@/utils/string';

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

/** Whom a follow-up itself names: a contact, else a user. The side that is absent may come as a record of zeros. */
export const personOf = (followup: { Contact?: Person | null; User?: Person | null }): Person | undefined =>
  [followup.Contact, followup.User].find((person) => !isIdNull(person?.Id)) ?? undefined;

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

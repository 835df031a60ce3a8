import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type FragmentOf } from '@/graphql/tada';

/** Everything that the screen of one follow-up shows or hands on. */
export const FollowupsObj = graphql(`
  fragment FollowupsObj on Followup {
    Id
    CreatedAt
    Status
    Type
    CustomType
    StartDate
    EndDate
    DeadLine
    Feedback
    Notes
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
    Lead {
      Id
      Status
      ProductName
      ProductType
      ContactId
      Contact {
        FullName
        Id
      }
    }
    Owner {
      UserName
      Hierarchy {
        ParentPath
      }
    }
    Referrer {
      UserName
      Hierarchy {
        ParentPath
      }
    }
  }
`);
export type Followup = FragmentOf<typeof FollowupsObj>;

export const MYFOLLOWUPS = graphql(
  `
    query ($Filters: Filters) {
      MyFollowups(Filters: $Filters) {
        Count
        Followups {
          ...FollowupsObj
        }
      }
    }
  `,
  [FollowupsObj],
);

export const FOLLOWUPSTATUSS = recordsOf('FollowupStatuss', 'Name');
export const FOLLOWUPFEEDBACKS = recordsOf('FollowupFeedbacks', 'Name');

export const UPDATEMYFOLLOWUP = graphql(
  `
    mutation ($Input: Map) {
      UpdateMyFollowup(Input: $Input) {
        ...FollowupsObj
      }
    }
  `,
  [FollowupsObj],
);

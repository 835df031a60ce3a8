import { under, type Filters } from '@/graphql/filters';
import { graphql, type FragmentOf } from '@/graphql/tada';

/** A follow-up as the lists of one lead show it. */
export const FollowupObj = graphql(`
  fragment FollowupObj on Followup {
    Id
    OwnerId
    Owner {
      UserName
      Mobile
    }
    CreatedBy {
      UserName
      Mobile
    }
    Lead {
      Vertical
      ProductName
      Description
    }
    Status
    Type
    CreatedAt
    StartDate
    EndDate
    Notes
  }
`);
export type LeadFollowup = FragmentOf<typeof FollowupObj>;

export const MYFOLLOWUPS = graphql(
  `
    query ($Filters: Filters) {
      MyFollowups(Filters: $Filters) {
        Count
        Followups {
          ...FollowupObj
        }
      }
    }
  `,
  [FollowupObj],
);

export const DELETEMYFOLLOWUP = graphql(
  `
    mutation ($Input: Map) {
      DeleteMyFollowup(Input: $Input) {
        ...FollowupObj
      }
    }
  `,
  [FollowupObj],
);

/** The follow-ups of one lead, newest first. */
export const ofLead = (leadId: string): Filters => ({
  Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
  Conditions: [`LeadId,=,${leadId}`],
  Hierarchy: under('ReferrerId', 'OwnerId', 'CreatedById'),
});

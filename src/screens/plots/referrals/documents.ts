import { graphql, type ResultOf } from '@/graphql/tada';

export const MY_PENDING_REFERRALS = graphql(`
  query MyPendingReferrals {
    MyPendingReferrals {
      Count
      Users {
        Id
        UserName
        FullName
        Mobile
        CreatedAt
      }
    }
  }
`);

type Answer = NonNullable<ResultOf<typeof MY_PENDING_REFERRALS>['MyPendingReferrals']>;
export type Referred = NonNullable<Answer['Users']>[number];

export const APPROVE_REFERRAL = graphql(`
  mutation ApproveReferral($Input: Map) {
    ApproveReferral(Input: $Input) {
      Id
      UserName
      ReferralStatus
    }
  }
`);

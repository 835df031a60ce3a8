import { graphql } from '@/graphql/tada';

export const MY_MF_DASHBOARD = graphql(`
  query MyMfDashboard($Input: Map) {
    MyMfDashboard(Input: $Input) {
      AccDate
      LatestBalance
      LatestBalanceDate
      RecentLedger {
        AccDate
        Amount
        Balance
      }
      AmcBreakdown {
        Label
        Code
        Amount
      }
      ClientBreakdown {
        Label
        Code
        Amount
      }
    }
  }
`);

/** Every screen asks alike, so that all share one cached balance. */
export const summaryOptions = { variables: { Input: {} }, fetchPolicy: 'cache-and-network' } as const;

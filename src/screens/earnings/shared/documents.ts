import { graphql } from '@/graphql/tada';

/** What stands on the dashboard of one ledger: "Mf" or "Life". */
export const dashboardOf = <const Ledger extends string>(ledger: Ledger) =>
  graphql(`
    query My${ledger}Dashboard($Input: Map) {
      My${ledger}Dashboard(Input: $Input) {
        AccDate
        LatestBalance
        LatestBalanceDate
        RecentLedger { AccDate Amount Balance }
        AmcBreakdown { Label Code Amount }
        ClientBreakdown { Label Code Amount }
      }
    }
  `);

export const MY_MF_DASHBOARD = dashboardOf('Mf');

/** Every screen asks alike, so that all share one cached balance. */
export const summaryOptions = { variables: { Input: {} }, fetchPolicy: 'cache-and-network' } as const;

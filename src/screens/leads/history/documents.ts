import type { RowOf } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';

export const MYLEADHISTORYS = graphql(`
  query MyLeadHistorys($Filters: Filters) {
    MyLeadHistorys(Filters: $Filters) {
      Count
      LeadHistorys {
        Id
        UserId
        User {
          UserName
          Role
        }
        Action
        Value
        CreatedAt
      }
    }
  }
`);
export type HistoryEntry = RowOf<ResultOf<typeof MYLEADHISTORYS>>;

import { graphql } from '@/graphql/tada';

export const MYLEADS_COUNT = graphql(`
  query MyLeads($Filters: Filters) {
    MyLeads(Filters: $Filters) {
      Count
    }
  }
`);

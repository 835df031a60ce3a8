import { graphql } from '@/graphql/tada';

export const MY_EARNINGS = graphql(`
  query MyEarnings($StartDate: String, $EndDate: String) {
    MyEarnings(StartDate: $StartDate, EndDate: $EndDate) {
      MfLoyalty
      LifeLoyalty
      Total
    }
  }
`);

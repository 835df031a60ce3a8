import { graphql } from '@/graphql/tada';

export const MY_DAILY_ACTIONS = graphql(`
  query MyDailyActions {
    MyDailyActions {
      Key
      Count
    }
  }
`);

export const MY_LAPSED_SIPS = graphql(`
  query MyLapsedSips {
    MyLapsedSips {
      SipRegNo
      SchemeName
      CustomerName
      CustomerId
      Amount
      Status
      Periodicity
    }
  }
`);

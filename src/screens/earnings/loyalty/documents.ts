import { graphql } from '@/graphql/tada';

import { dashboardOf } from '../shared/documents';

export const MY_LIFE_DASHBOARD = dashboardOf('Life');

export const MY_MF_LEDGERS = graphql(`
  query MyMfLedgers($Filters: Filters) {
    MyMfLedgers(Filters: $Filters) {
      Count
      MfLedgers {
        Id
        AccDate
        Amount
        Balance
        Description
        Notes
        PayoutId
        CreatedAt
        UpdatedAt
      }
    }
  }
`);

export const MY_LIFE_LEDGERS = graphql(`
  query MyLifeLedgers($Filters: Filters) {
    MyLifeLedgers(Filters: $Filters) {
      Count
      LifeLedgers {
        Id
        Amount
        Balance
        Description
        PayoutId
        FromId
        ToId
        IsAdvance
        CreatedAt
        UpdatedAt
      }
    }
  }
`);

export const MY_MF_PAYOUTS = graphql(`
  query MyMfPayouts($Filters: Filters) {
    MyMfPayouts(Filters: $Filters) {
      Count
      MyMfPayouts {
        AccDate
        FolioNo
        MfSchemeId
        Amount
        Role
        MfFolio {
          FolioNo
          AmcCode
          InvName
          Pan
          MfAmc {
            Amc
            AmcCode
            Slug
          }
          MfuScheme {
            Id
            PlanName
            FundCode
          }
          MfUser {
            Id
            FullName
            Pan
            Mobile
          }
        }
      }
    }
  }
`);

export const MY_LIFE_USER_COMMISSIONS = graphql(`
  query MyLifeUserCommissions($Filters: Filters) {
    MyLifeUserCommissions(Filters: $Filters) {
      Count
      LifeUserCommissions {
        Id
        Manual
        Perc
        Amount
        PartnerCode
        LedgerId
        CreatedAt
        LifeConversion {
          Id
          CompanyName
          PolicyNo
          ApplicationNo
          ProductName
          ProductVariant
          CustomerName
          PremiumWithoutGst
          AccDate
          PolicyIssuedDate
          PolicyStatus
        }
      }
    }
  }
`);

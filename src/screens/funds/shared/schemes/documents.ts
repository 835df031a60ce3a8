import type { RowOf } from '@/graphql/builder';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';

export const AMCS = recordsOf('MfAmcs', 'Amc AmcCode Slug MfuAmc');

/** `Args: { Nav: true }` in the filters fills `MfNav`. */
export const GETMFUSCHEME = graphql(`
  query ($Filters: Filters) {
    MyMfuSchemes(Filters: $Filters) {
      Count
      MfuSchemes {
        Id
        PlanName
        SchemeCode
        DivOpt
        SchemeType
        PlanType
        Rating
        PriIsin
        FundCode
        PlanOpt
        PrefName
        SufName
        FundDetailName
        MfNav {
          Isin
          Nav
          Date
        }
        FundDetail {
          FundName
          FdSubCat {
            SubCategoryName
          }
        }
      }
    }
  }
`);

export const GETMFUSCHEME_BASIC = graphql(`
  query ($Filters: Filters) {
    MyMfuSchemes(Filters: $Filters) {
      Count
      MfuSchemes {
        Id
        PlanName
        SchemeCode
        DivOpt
        FundCode
        SipAllowed
        PurAllowed
      }
    }
  }
`);

export const SEARCHSCHEMES = graphql(`
  query MyMfuSchemes($Filters: Filters) {
    MyMfuSchemes(Filters: $Filters) {
      Count
      MfuSchemes {
        Id
        PrefName
        SufName
        PriIsin
        FundCode
        SchemeCode
        PlanName
        DivOpt
        SipAllowed
        PurAllowed
      }
    }
  }
`);

/** Its `Nav` has the latest first. */
export const MFRECFUNDS = graphql(`
  query ($Filters: Filters) {
    MyMfRecommFunds(Filters: $Filters) {
      Count
      MfRecFundss {
        Id
        MfuSchemeId
        MfuScheme {
          Id
          PrefName
          SufName
          FundCode
          SchemeCode
          PlanName
          DivOpt
          PriIsin
          SecIsin
          SchemeType
          SipAllowed
          PurAllowed
          Rating
          MfuCat {
            Id
            Slug
          }
          MfuSubCat {
            Slug
          }
        }
        Nav {
          Isin
          Periods
          Dates
          Navs
        }
      }
    }
  }
`);

/** Read its `MfNav` with `pointsOf`. */
export const GETFUNDINFO = graphql(`
  query ($Input: Map) {
    FundInfo(Input: $Input) {
      FormattedDate
      MfuScheme {
        Id
        FundCode
        PrefName
        SufName
        MfSchemeId
        PlanOpt
        PlanName
        PlanType
        SchemeType
        SchemeCode
        DivOpt
        PriIsin
        SecIsin
        SipAllowed
        PurAllowed
        SwitchOutAllowed
        StpOutAllowed
        RedeemAllowed
        SwpAllowed
        MfuCatId
        MfuCat {
          Id
          Slug
        }
        MfuSubCat {
          MfuCatId
          MfuSubCatId
          Slug
        }
        MfuSubCatId
        FundDetailName
        Rating
        FundDetail {
          FundName
          Category
          Registrar
          RiskometerOnDate
          AnnualExpense
          ExitLoad
          AllotmentDate
          FundManagers {
            Salutation
            Name
            Type
            Rating
          }
        }
      }
      MfHoldings {
        IsinDetail {
          InstrumentName
        }
        AssetsPerc
        MarketValue
      }
      MfSectors {
        IsinDetail {
          Industry
        }
        AssetsPerc
        MarketValue
      }
      Top10AssetsPerc
      TotalAssetsPerc
      MfNav {
        Dates
        Periods
        Navs
        Isin
      }
      BenchmarkNav {
        Dates
        Navs
        Isin
      }
      BenchmarkName
      ProxyName
    }
  }
`);

export const MFSCHEMEDIVIDENDS = graphql(`
  query ($Input: Map) {
    MfSchemeDividends(Input: $Input) {
      Isin
      FromDate
      ToDate
      Units
      TotalPerUnit
      TotalDividend
      Dividends {
        Date
        PerUnit
        TxnType
      }
    }
  }
`);

export const MFNAVLOOKUPEXPORT = graphql(`
  query ($Input: Map) {
    MfNavLookupExport(Input: $Input) {
      PdfUrl
      ExcelUrl
    }
  }
`);

export const COMPAREFUNDSPDF = graphql(`
  query ($Input: Map) {
    CompareFundsPdf(Input: $Input)
  }
`);

export type FundInfo = RowOf<ResultOf<typeof GETFUNDINFO>>;
export type SchemeDividends = NonNullable<ResultOf<typeof MFSCHEMEDIVIDENDS>['MfSchemeDividends']>;

// No screen uses what follows.

export const MFNAVREQUEST = graphql(`
  query ($MfNavInput: MfNavInput!) {
    MfNav(MfNavInput: $MfNavInput) {
      Isin
      Dates
      Periods
      Navs
      Ts
    }
  }
`);

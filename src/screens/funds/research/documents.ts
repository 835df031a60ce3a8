import type { RowOf } from '@/graphql/builder';
import { graphql, type ResultOf } from '@/graphql/tada';

export const CAPITAL_GAINS = graphql(`
  query CapitalGains($Input: CapitalGainsInput!) {
    CapitalGains(Input: $Input) {
      Summary {
        FiscalYearStart
        FiscalYearEnd
        EquitySTCG
        EquitySTCGTax
        EquityLTCG
        EquityLTCGTaxable
        EquityLTCGTax
        DebtSTCG
        DebtSTCGTax
        HybridSTCG
        HybridSTCGTax
        HybridLTCG
        HybridLTCGTax
        IntlSTCG
        IntlSTCGTax
        IntlLTCG
        IntlLTCGTax
        DividendIncome
        DividendTDS
        TaxSlabRate
        TotalGains
        TotalTax
      }
      PdfUrl
      MfUser {
        Id
        FullName
        Pan
      }
      Transactions {
        TxnId
        FolioNo
        TradDt
        TxnAmount
        TxnUnits
        HoldingPeriod
        IsLongTerm
        CapitalGain
        CapitalGainType
        TaxableGain
        TaxRate
        TaxAmount
        PurchaseDate
        PurchaseAmount
        FundCategory
        MfScheme {
          SchemeName
          MfuScheme {
            PrefName
            SufName
            FundCode
          }
        }
        MfuCat {
          Slug
        }
      }
      Count
    }
  }
`);

export const FUNDDETAILS = graphql(`
  query MyMfuSchemes($Filters: Filters) {
    MyMfuSchemes(Filters: $Filters) {
      Count
      MfuSchemes {
        Id
        PriIsin
        SecIsin
        FundDetailName
        PrefName
        SufName
        FundCode
      }
    }
  }
`);

export const CUSTPORTFOLIO = graphql(`
  query MfCustPortfolio($Input: Map) {
    MfCustomPortfolio(Input: $Input) {
      Count
      PdfUrl
      ExcelUrl
    }
  }
`);

export const PORTFOLIOSHEET = graphql(`
  query ($Input: Map) {
    MfFundPortfolioSheet(Input: $Input) {
      FundName
      PdfPath
    }
  }
`);

export type GainsReport = NonNullable<ResultOf<typeof CAPITAL_GAINS>['CapitalGains']>;
export type GainsSummary = NonNullable<GainsReport['Summary']>;
export type Redemption = NonNullable<GainsReport['Transactions']>[number];
export type FundDetail = RowOf<ResultOf<typeof FUNDDETAILS>>;

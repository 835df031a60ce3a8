import { graphql, type ResultOf } from '@/graphql/tada';

const MfTransaction = graphql(`
  fragment MfTransaction on MfTransaction {
    TxnId
    Rta
    SeqNo
    TxnTypeId
    TxnType {
      TxnType
      TxnDesc
    }
    FolioNo
    MfuScheme {
      PrefName
      SufName
      FundCode
      SchemeCode
    }
    MfuCat {
      Slug
    }
    MfuSubCat {
      Slug
    }
    MfFolio {
      InvStartDt
    }
    MfSchemeId
    TxnUnits
    BalTxnUnits
    TotBalTxnAmt
    TotCurBalTxnAmt
    TotCurStDuty
    TxnAmount
    DivReinUnits
    DivReinAmt
    DivPaidAmt
    CumUnits
    CumAmt
    Profit
    PostDt
    TradDt
    TotPurch
    TotSwIn
    TotRed
    TotSwOut
    TotDivPaid
    TotDivReinv
    TotDivR
    AbsRet
    NetInv
    InvCost
    CurValue
    CurVal
    Xirr
    CurNav
    PurNav
    NavDate
    DayChange
    DayChangePercent
    AumSip
    AumLumpsum
    UpdatedAt
  }
`);

/** One scheme in one folio, valued on a day. */
export type FolioLine = ResultOf<typeof MfTransaction>;

export const MYMFFOLIO = graphql(
  `
    query ($Filters: Filters, $Input: Map) {
      MyMfFolio(Filters: $Filters, Input: $Input) {
        Count
        PdfUrl
        ExcelUrl
        MfTransactions {
          ...MfTransaction
        }
        Total {
          ...MfTransaction
        }
      }
    }
  `,
  [MfTransaction],
);

const Assets = graphql(`
  fragment Assets on MfTransaction {
    CurValue
    TotDivPaid
    TotDivReinv
    Profit
    NetInv
    Xirr
    DayChange
    DayChangePercent
  }
`);

export const MYMFAUM = graphql(
  `
    query MyMfAum($Filters: Filters, $Input: Map) {
      MyMfAum(Input: $Input, Filters: $Filters) {
        Count
        MyMfTxnsOutput {
          Count
          PdfUrl
          ExcelUrl
          Total {
            ...Assets
          }
          MfTransactions {
            MfUser {
              Id
              UserId
              FullName
              Pan
            }
            ...Assets
          }
        }
        Inp {
          IsParent
          IsReferrer
          IsUser
          IncludeXirr
        }
      }
    }
  `,
  [Assets],
);

type AumOutput = NonNullable<NonNullable<ResultOf<typeof MYMFAUM>['MyMfAum']>['MyMfTxnsOutput']>;
export type AumTotal = ResultOf<typeof Assets>;
/** One investor's assets. */
export type AumRow = NonNullable<AumOutput['MfTransactions']>[number];

export const MYMFFOLIOTXNS = graphql(`
  query MyMfFolioTxns($Filters: Filters, $Input: Map) {
    MyMfFolioTxns(Input: $Input, Filters: $Filters) {
      MfUser {
        Id
      }
      MfNav {
        Date
        Nav
        Isin
      }
      MyMfTxnsOutput {
        Count
        MfTransactions {
          TxnId
          Rta
          SeqNo
          TxnTypeId
          TxnType {
            TxnType
            TxnDesc
          }
          Xirr
          Cagr
          PurNav
          DivR
          CurNav
          CumUnits
          NavDate
          AbsRet
          Days
          TxnUnits
          BalTxnUnits
          BalTxnAmt
          TxnAmount
          Profit
          TradDt
          CurValue
        }
      }
    }
  }
`);

const DayChange = graphql(`
  fragment DayChange on MfDayChange {
    Scope
    CurValue
    NetInv
    Profit
    DayChange
    DayChangePercent
  }
`);

export const MYMF_DAY_CHANGES = graphql(
  `
    query MyMfDayChanges($Input: Map) {
      MyMfDayChanges(Input: $Input) {
        IsUser
        IsParent
        IsReferrer
        My {
          ...DayChange
        }
        Family {
          ...DayChange
        }
        Referrals {
          ...DayChange
        }
      }
    }
  `,
  [DayChange],
);

export const MFSIPREGS = graphql(`
  query MfSipRegs($Filters: Filters) {
    MfSipRegs(Filters: $Filters) {
      Count
      MfSipRegs {
        SipRegNo
        FolioNo
        SchemeName
        SipType
        StatusNorm
        Status
        Amount
        PeriodicityNorm
        Periodicity
        StartDate
        EndDate
        TargetScheme
        LastTxnDate
        MfAmc {
          AmcCode
          Slug
        }
        MfFolio {
          MfuScheme {
            FundCode
          }
        }
      }
    }
  }
`);

export const MFUSER_PROFILE = graphql(`
  query MfUserProfile($Filters: Filters) {
    MfUsers(Filters: $Filters) {
      Count
      MfUsers {
        Id
        FullName
        Pan
        Mobile
        Email
        Addr1
        Addr2
        Addr3
        State
        District
        Pincode
        DateOfBirth
        Referrer {
          Id
          UserName
          FullName
          PosId
          Mobile
          Email
        }
      }
    }
  }
`);

export const MFSEARCHUSERFOLIO = graphql(`
  query MfSearchUserFolio($Filters: Filters) {
    MfSearchUserFolio(Filters: $Filters) {
      Count
      MfUsers {
        Type
        Label
        Search
        UserId
      }
    }
  }
`);

export const MY_MF_ADMIN_DASHBOARD = graphql(`
  query MyMfAdminDashboard($Days: Int, $Months: Int) {
    MyMfAdminDashboard(Days: $Days, Months: $Months) {
      StatDate
      TotalAum
      EquityAum
      DebtAum
      HybridAum
      CashAum
      AmountInvested
      FolioCount
      InvestorCount
      AumDayChange
      AumDayPercent
      AumMomChange
      AumMomPercent
      InvestmentDayChange
      InvestmentDayPercent
      InvestmentMomChange
      InvestmentMomPercent
      SipBook
      AvgSip
      ActiveSipCount
      CeasedSips
      PausedSips
      TxnSummary {
        PurchaseCount
        PurchaseAmount
        RedemptionCount
        RedemptionAmount
        SipTxnCount
        SipTxnAmount
        NewSipCount
        NewSipAmount
        ClosedSipCount
        ClosedSipAmount
        TransferInCount
        TransferInAmount
        TransferOutCount
        TransferOutAmount
        RejectionCount
        RejectionAmount
      }
      SipTrend {
        Month
        StartedSips
        ClosedSips
        RunningSips
      }
    }
  }
`);

import { graphql } from '@/graphql/tada';

/** An advisor's order for a client. */
export const ADDTRANSACT = graphql(`
  mutation ($Input: Map) {
    AddTransact(Input: $Input) {
      Id
      Gorn
      PaymentLink
      AppLinkPrim
    }
  }
`);

/** A customer's own order. */
export const USERMFTRANSACT = graphql(`
  mutation ($Input: Map) {
    UserMfTransact(Input: $Input) {
      Id
      Gorn
      PaymentLink
      AppLinkPrim
    }
  }
`);

export const CANCELSCHEME = graphql(`
  mutation ($Id: Id!, $Reason: String, $Type: String) {
    CancelScheme(Id: $Id, Reason: $Reason, Type: $Type) {
      Gorn
    }
  }
`);

const Registration = graphql(`
  fragment Registration on MfRegistration {
    Id
    FundName
    FolioNo
    Scheme
    StartDate
    EndDate
    Frequency
    InstalmentDate
    Gorn
    Itrn
    MfTransact {
      Gorn
    }
  }
`);

export const MYSCHEME = graphql(
  `
    query ($Input: Map, $Filters: Filters) {
      MySchemes(Input: $Input, Filters: $Filters) {
        TxnType
        MfSip {
          ...Registration
          Amount
        }
        MfStp {
          ...Registration
          TxnVolume
        }
        MfSwp {
          ...Registration
          TxnVolume
        }
      }
    }
  `,
  [Registration],
);

export const THRESHOLD = graphql(`
  query ($Filters: Filters) {
    MfuThresholds(Filters: $Filters) {
      Count
      MfuThresholds {
        Id
        FundCode
        SchemeCode
        TxnType
        SysFreq
        SysFreqOpt
        SysDates
        MinAmt
        EndDate
      }
    }
  }
`);

export const SCHEMEFOLIO = graphql(`
  query ($Filters: Filters) {
    MfFolios: MyMfFolios(Filters: $Filters) {
      Count
      MfFolios {
        FolioNo
        AmcCode
        MfSchemeId
        MfuSchemeId
        Pan
        MfuScheme {
          PlanName
          SchemeCode
          FundCode
          DivOpt
          SwitchOutAllowed
          StpOutAllowed
          RedeemAllowed
          SwpAllowed
        }
        MfAmc {
          Amc
          AmcCode
          Slug
          MfuAmc
        }
      }
    }
  }
`);

export const MFSEARCHCAN = graphql(`
  query ($Filters: Filters) {
    MfSearchCan(Filters: $Filters) {
      Type
      Label
      Can
    }
  }
`);

/** The payment steps' list of mandates, which `getSuitableMandate` reads. */
export const MYPAYEEZZS = graphql(`
  query MyPayeezzs($Filters: Filters) {
    MyPayeezzs(Filters: $Filters) {
      Count
      MfPayeezzs {
        Id
        Can
        BankId
        MaxAmt
        PRN
        EndDate
      }
    }
  }
`);

import { graphql, type ResultOf } from '@/graphql/tada';

export { GETIFSC } from '@/graphql/queries';

const Holder = graphql(`
  fragment Holder on MfHolder {
    Id
    MfCanId
    MfCan {
      CanId
    }
    OnlineAccessFlag
    HolderType
    HolderName
    HolderDob
    PanExemptFlag
    PanPekrnNo
    PrimaryMob
    PrimaryMobBelongsTo
    PrimaryEmail
    PrimaryEmailBelongsTo
    Pep
    NetWorth
    NetDate
    GrossIncome
    SourceOfWealth
    KraAddressType
    Occupation
    GrossNet
    TaxResFlag
    BirthCountry
    CitizenShip
    Nationality
    BirthCity
    Tax {
      UId
      TaxCountry
      TaxRefNo
      IdentificationType
    }
  }
`);

const MfCan = graphql(
  `
    fragment MfCan on MfCan {
      Id
      CanId
      RegType
      HoldingType
      InvCategory
      TaxStatus
      HolderCount
      Holder {
        ...Holder
      }
      BankRecord {
        Id
        AccountNo
        AccountType
        DefaultAccFlag
        BankId
        BankName
        BranchName
        Micr
        RedeemPayout
        DividendPayout
        Ifsc
        Proof
      }
      Nominee {
        Id
        MfCanId
        NomineeName
        Relation
        Percentage
        NomineeDob
        NomineeGuarName
        NomineeGuarRelation
        NomineeGuarDob
      }
      NomineeOptFlag
      NomineeVerType
      Countries {
        label
        value
      }
      Proof {
        ProofType
        FileName
        ReferenceNum
      }
      MfTransact {
        Id
      }
      PayEezz {
        MaxAmt
        PerpetualFlag
        StartDate
        EndDate
        BankDetail {
          BankName
          AccountNo
        }
      }
      PrimaryHolder {
        HolderName
        PanPekrnNo
      }
    }
  `,
  [Holder],
);

export const MYCAN = graphql(
  `
    query ($Filters: Filters) {
      MyCan(Filters: $Filters) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const MYMFUSER = graphql(
  `
    query ($Filters: Filters) {
      MyMfUser(Filters: $Filters) {
        Id
        UserId
        Pan
        GuardPan
        FullName
        Mobile
        MfCan {
          ...MfCan
        }
      }
    }
  `,
  [MfCan],
);

export const CREATECAN = graphql(
  `
    mutation ($Input: Map) {
      CreateCan(Input: $Input) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const CANSTATUS = graphql(`
  query ($Input: Map) {
    CanStatus(Input: $Input) {
      CAN
      MSG
      CANSTATUS
      NOMVERLINKH1
      NOMVERLINKH2
      NOMVERLINKH3
      BLOCKRESPS {
        BLOCKNAME
        RESPTYPE
      }
    }
  }
`);

export const CANDATAINIT = graphql(`
  query ($Input: Map) {
    CanDataInit(Input: $Input) {
      RespMsg
      Token
    }
  }
`);

export const BANKS = graphql(`
  query MfBanks($Filters: Filters) {
    MfBanks: MyMfBanks(Filters: $Filters) {
      Count
      MfBanks {
        Id
        BankName
        AccountNo
        AvailableEmandate
      }
    }
  }
`);

/** The cart's list of mandates. The payment steps take the one of the same name beside the orders. */
export const MYPAYEEZZS = graphql(`
  query MyPayeezzs($Filters: Filters) {
    MyPayeezzs(Filters: $Filters) {
      Count
      MfPayeezzs {
        Id
        PRN
        BankId
        MaxAmt
        RegStatus
        StartDate
        EndDate
        PerpetualFlag
      }
    }
  }
`);

export const INSERTUSERPAYEEZZ = graphql(`
  mutation ($Input: Map) {
    InsertUserPayeezz(Input: $Input) {
      Id
      MfCanId
      Can
      BankId
      CanName
      RegMode
      MaxAmt
      PerpetualFlag
      StartDate
      EndDate
      ApprovalLink
      MMRN
      PRN
    }
  }
`);

export type CanRecord = NonNullable<ResultOf<typeof MYCAN>['MyCan']>;
export type InvestorRecord = NonNullable<ResultOf<typeof MYMFUSER>['MyMfUser']>;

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

// The later steps of a CAN's registration. The registration sends its holders alone.

export const UPDATECAN = graphql(`
  mutation ($Input: Map) {
    UpdateCan(Input: $Input) {
      CAN
      PROOFUPLOADLINK
      NOMVERLINKH1
      NOMVERLINKH2
      NOMVERLINKH3
    }
  }
`);

export const ADDMFBANK = graphql(
  `
    mutation ($Input: Map) {
      AddMfBank(Input: $Input) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const EDITMFBANK = graphql(
  `
    mutation ($Input: Map) {
      EditMfBank(Input: $Input) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const ADDMFNOMINEE = graphql(
  `
    mutation ($Input: Map) {
      AddMfNominee(Input: $Input) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const EDITMFNOMINEE = graphql(
  `
    mutation ($Input: Map) {
      EditMfNominee(Input: $Input) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const UPDATEHOLDER = graphql(
  `
    mutation ($Input: Map) {
      UpdateHolder(Input: $Input) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const DELETEMFUTILBANK = graphql(
  `
    mutation ($Id: Id!) {
      DeleteMfUtilBank(Id: $Id) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const DELETEMFUTILNOM = graphql(
  `
    mutation ($Id: Id!) {
      DeleteMfUtilNom(Id: $Id) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const UPLOADCANPROOF = graphql(
  `
    mutation ($ProofType: String, $CanId: String, $FileName: String, $File: Upload, $Id: Id) {
      UploadCanProof(ProofType: $ProofType, CanId: $CanId, FileName: $FileName, File: $File, Id: $Id) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const DELETECANPROOF = graphql(
  `
    mutation ($ReferenceNum: String, $Id: Id!) {
      DeleteCanProof(ReferenceNum: $ReferenceNum, Id: $Id) {
        ...MfCan
      }
    }
  `,
  [MfCan],
);

export const GETHOLDER = graphql(
  `
    query ($Filters: Filters) {
      GetHolder(Filters: $Filters) {
        ...Holder
      }
    }
  `,
  [Holder],
);

export const COUNTRYS = graphql(`
  query ($Filters: Filters) {
    Countrys(Filters: $Filters) {
      Countrys {
        Code
        CountrySlug
      }
    }
  }
`);

import { graphql, type ResultOf } from '@/graphql/tada';
import { FILES, GIVEN_PAPER, MOTOR_POLICY, PAPER } from '@/screens/leads/shared/selections';

/** A vehicle of the catalogue. */
export const VEHICLE = graphql(`
  fragment VehicleFields on VehicleModel {
    Id
    Make
    Model
    Variant
    VariantDesc
    CubicCapacity
    FuelType
  }
`);

/** A vehicle with the cover wanted for it, as every motor screen reads it. It carries its lead's `Id`. */
export const MOTOR = graphql(
  `
    fragment MotorFields on Motor {
      Id
      RegNo
      SubType
      MotorSubType {
        Name
        Slug
      }
      KycFile {
        ...Files
      }
      MotorDocs {
        FileName
        DocType
        CreatedAt
      }
      ChassisNumber
      EngineNumber
      FuelType
      VehicleModelId
      RegistrationDate
      ManufactureDate
      IsVehicleNew
      PrevSubType
      PrevMotorSubType {
        Slug
      }
      PrevInsNumber
      PrevExpiry
      PrevClaim
      OwnerTransfer
      BusinessType
      BusinType {
        Slug
      }
      PrevInsurerName
      PrevInsurer {
        Slug
      }
      PrevNoClaimBonus {
        Id
        Value
        Slug
      }
      PrevNcbPerc
      Addons
      VehicleModel {
        ...VehicleFields
      }
      Type
      Financer {
        Id
        Name
      }
      OtherFinancer
      FinancerId
      FinancerAddress
      FinancerLocality
      AgreementType
      FinBusinessType
      NomineeName
      NomRelation
      NomineeAge
      NomineeDob
      VehicleIdv
      PrevTpInsurerName
      PrevTpInsNumber
      PrevTpExpiry
      PrevTpStart
      RtoCitySlug
      MotorPolicy {
        ...MotorPolicyFields
      }
    }
  `,
  [FILES, MOTOR_POLICY, VEHICLE],
);

export type Motor = ResultOf<typeof MOTOR>;

/** Whom a policy is for, as its insurer needs to know them. */
export const INSURED_CUSTOMER = graphql(`
  fragment InsuredCustomer on Contact {
    Id
    Salution
    FullName
    Mobile
    Email
    DoB
    Pan
    Aadhaar
    GSTNumber
    Address
    District
    State
    Pincode
    Ckyc
  }
`);

export const MYMOTORS = graphql(
  `
    query ($Filters: Filters) {
      MyMotors(Filters: $Filters) {
        Count
        Motors {
          ...MotorFields
          Lead {
            Id
            ParentId
            Contact {
              ...InsuredCustomer
              IsKycDone
            }
          }
        }
      }
    }
  `,
  [MOTOR, INSURED_CUSTOMER],
);

export const UPLOADMOTORDOC = graphql(
  `mutation (${PAPER}) { UploadMotorDoc(${GIVEN_PAPER}) { ...MotorFields } }`,
  [MOTOR],
);

export const DELETEMOTORDOC = graphql(
  `
    mutation ($Id: Id, $Name: String, $DocType: String, $FileName: String) {
      DeleteMotorDoc(Id: $Id, Name: $Name, DocType: $DocType, FileName: $FileName) {
        ...MotorFields
      }
    }
  `,
  [MOTOR],
);

export const INSERTMYMOTORPOLICY = graphql(`
  mutation ($Input: Map) {
    InsertMyMotorPolicy(Input: $Input) {
      Id
    }
  }
`);

export const MYMOTORPOLICY = graphql(
  `
    query ($Filters: Filters, $Id: Id) {
      MyMotorPolicy(Filters: $Filters, Id: $Id) {
        ...MotorPolicyFields
        ProInsurer {
          Name
          Slug
        }
      }
    }
  `,
  [MOTOR_POLICY],
);

/** What the answer to a new lead holds, whatever its product. */
export const NEW_LEAD = graphql(`
  fragment NewInsuranceLead on Lead {
    Id
    SourceId
    OwnerId
    ReferrerId
    ContactId
    CreatedAt
    Status
    Vertical
    ProductName
    Owner {
      Id
      UserName
    }
    Contact {
      Id
      FullName
      Sex
      DoB
      Phone
      Mobile
      MonthlyIncome
      ProfessionType
      Email
      Pincode
    }
  }
`);

/** Makes a life, term, travel or other-insurance lead. The lead view reads the product's record itself. */
export const INSERTMYLEAD = graphql(
  `
    mutation ($Input: Map) {
      InsertMyLead(Input: $Input) {
        ...NewInsuranceLead
      }
    }
  `,
  [NEW_LEAD],
);

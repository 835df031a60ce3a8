import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';
import { LEAD_CONTACT } from '@/screens/leads/shared/selections';

import { MOTOR, VEHICLE } from '../shared/documents';

export const UPDATEMYMOTOR = graphql(
  `
    mutation ($Input: Map) {
      UpdateMyMotor(Input: $Input) {
        ...MotorFields
      }
    }
  `,
  [MOTOR],
);

export const GETRTOCITY = graphql(`
  mutation ($Input: Map) {
    GetRtoCity(Input: $Input) {
      RtoCitySlug
      RegNo
    }
  }
`);

export type Vehicle = ResultOf<typeof VEHICLE>;

export const VEHICLEMAKE = graphql(
  `
    query ($Filters: Filters) {
      VehicleMake(Filters: $Filters) {
        Count
        VehicleModels {
          ...VehicleFields
        }
      }
    }
  `,
  [VEHICLE],
);

export const SEARCHVEHICLEMODEL = graphql(
  `
    query ($Match: String, $Filters: Filters) {
      SearchVehicleModel(Match: $Match, Filters: $Filters) {
        VehicleModels {
          ...VehicleFields
          VehicleType
        }
        Count
      }
    }
  `,
  [VEHICLE],
);

export const GETVEHICLEREGDETAILS = graphql(
  `
    query ($Input: Map) {
      GetVehicleRegDetails(Input: $Input) {
        RegNo
        ChassisNumber
        EngineNumber
        Owner
        EngineSize
        FuelType
        RegistrationDate
        VehicleModelId
        VehicleModel {
          ...VehicleFields
          VehicleType
        }
      }
    }
  `,
  [VEHICLE],
);

export type Registration = NonNullable<ResultOf<typeof GETVEHICLEREGDETAILS>['GetVehicleRegDetails']>;

export const VEHICLERTO = graphql(`
  query ($Filters: Filters) {
    VehicleRto(Filters: $Filters) {
      Count
      Rtos {
        RegionCode
        StateName
        CityName
        RegionName
        RtoSlug
        DistrictName
        Id
      }
    }
  }
`);

export const BUSINESSTYPES = recordsOf('BusinessTypes', 'Name Slug');

export const MOTORQUOTES = graphql(`
  query ($Filters: Filters, $Input: Map) {
    MotorQuotes(Filters: $Filters, Input: $Input) {
      Count
      MotorQuotes {
        Id
        Insurer
        Idv
        DefIdv
        MaxIdv
        MinIdv
        StartDate
        EndDate
        PolicyHolderType
        QuotationDate
        OdNet
        TpNet
        NetPremium
        GrossPremium
        InspectionCharges
        Igst
        Sgst
        TotalTax
        CurrentNCB
        ThirdPartyLiability
        OwnDamage
        NCBDiscount
        PolicyType
        Addons
        LpTxns {
          UserName
          Amount
        }
        Lps
      }
      Resp
    }
  }
`);

export type QuoteAnswer = NonNullable<ResultOf<typeof MOTORQUOTES>['MotorQuotes']>;
export type Quote = NonNullable<QuoteAnswer['MotorQuotes']>[number];

export const CHECKDUPREG = graphql(`
  query ($Input: Map) {
    CheckDuplicateRegNo(Input: $Input) {
      IsUnique
    }
  }
`);

export const INSERTMYLEAD = graphql(
  `
    mutation ($Input: Map) {
      InsertMyLead(Input: $Input) {
        Id
        Status
        Vertical
        ProductName
        ProductType
        Description
        ContactId
        ReferrerId
        Insurance {
          Type
          SubType
          Motor {
            Type
            SubType
            RegNo
            BusinessType
            PrevExpiry
            ChassisNumber
            EngineNumber
            VehicleModelId
            RegistrationDate
            ManufactureDate
            PrevInsNumber
          }
        }
        Contact {
          ...LeadContact
        }
      }
    }
  `,
  [LEAD_CONTACT],
);

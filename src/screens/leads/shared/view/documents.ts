import { getMutationFromObj } from '@/graphql/builder';
import { recordsOf } from '@/graphql/recordsOf';
import { graphql, type ResultOf } from '@/graphql/tada';
import { storedIn } from '@/graphql/trace';
import { i18n } from '@/translations';
import { joined } from '@/utils/string';

import {
  CUSTOMER_DETAILS,
  LOAN_PAPERS,
  MOTOR_POLICY,
  rootedAt,
  type LeadRoot,
  type RootedAt,
} from '../selections';

/** A lead without its product. The people's `Id`s let a lead that changes hands show its new owner in every list. */
export const CORE = graphql(`
  fragment CoreLead on Lead {
    Id
    HasViewed
    ParentId
    RefNo
    CreatedAt
    Status
    StatusReason
    Vertical
    ProductName
    ProductType
    ContactId
    Contact {
      Salution
      Id
      Address
      FullName
      Mobile
      Email
      Phone
      District
      State
      DoB
      Pincode
      Sex
      MaritalStatus
      Whatsapp
      EmploymentType
      Employer
      CreditCard
      MonthlyIncome
      Ctc
      Pan
      Aadhaar
      ProfessionType
      OtherProfession
    }
    OwnerId
    Owner {
      Id
      UserName
      FullName
      Mobile
      Hierarchy {
        ParentPath
      }
    }
    TcallerId
    Tcaller {
      Id
      UserName
      FullName
      Mobile
      Hierarchy {
        ParentPath
      }
    }
    Referrer {
      Id
      UserName
      FullName
      Mobile
      Role
      CrReport {
        Id
        ExpScore
        EquiScore
      }
      Hierarchy {
        ParentPath
      }
    }
    Description
  }
`);

export const FINANCE = graphql(
  `
    fragment LeadFinance on Lead {
      Finance {
        ProductName
        ProductType
        Id
        CreditFix {
          Id
          Type
          Institution
          PaymentStatus
        }
        Equity {
          Id
          EstimatedAmount
        }
        Bonds {
          Id
          TypeOfBond
        }
        Loan {
          Id
          RequestedAmt
          Institution
          Tenure
          AppnNo
          SubType
          Process
          ModeOfSalaryCredit
          ExistingEMI
          ...LoanPapers
          CustDetails {
            ...CustomerDetails
          }
          CreditReport {
            Id
          }
          Disbursement {
            Institution
            DisbDate
            LoanAccNo
            Amount
            InterestRate
            Tenure
            ProductName
            PaymentDone
          }
        }
      }
    }
  `,
  [CUSTOMER_DETAILS, LOAN_PAPERS],
);

export const INSURANCE = graphql(
  `
    fragment LeadInsurance on Lead {
      Insurance {
        Type
        SubType
        Id
        Motor {
          Id
          Type
          SubType
          RegNo
          ChassisNumber
          EngineNumber
          FuelType
          VehicleModelId
          VehicleModel {
            Id
            Make
            Model
            Variant
            CubicCapacity
            FuelType
          }
          MotorPolicy {
            ...MotorPolicyFields
          }
        }
        Health {
          Id
          HealthPolicy {
            Id
            PolicyNum
            PolicyStart
            PolicyExpiry
            Premium
            ProductName
            SubType
            Insurer
            PdfLink
            HealthQuoteId
          }
        }
        Life {
          Id
          Premium
          PremiumTerm
          PolicyTerm
          PremiumFrequency
          Purpose
          ApplicationNo
          PolicyNo
          ProductName
          SurvivalBenefitDate
          LifeLogin {
            Id
            ApplicationNo
            CompanyName
          }
          LifePolicy {
            Id
            PolicyNum
            PolicyStart
            PolicyExpiry
            Insurer
          }
        }
        Travel {
          Id
          FromCountry
          ToCountry
          DepartureDate
          ArrivalDate
          Address
          InsuredPEDexisting
          YearsTakingMedicine
          NomineeName
          NomineeDOB
          NomineeRelationship
        }
        GroupTermLife {
          Id
          Premium
          PremiumTerm
          PolicyTerm
          PremiumFrequency
          ProductName
          ApplicationNo
          PolicyNo
        }
      }
    }
  `,
  [MOTOR_POLICY],
);

type Parts = ResultOf<typeof FINANCE> & ResultOf<typeof INSURANCE>;
/** A lead as the lead view reads it. Product records that its document left out are missing. */
export type LeadRecord = ResultOf<typeof CORE> & Partial<Parts>;
type Answer = { MyLeads: { Count: number | null; Leads: LeadRecord[] | null } | null };

const products = { LeadFinance: FINANCE, LeadInsurance: INSURANCE };
const leadWith = (...parts: (keyof typeof products)[]) =>
  graphql(
    `
      query ($Filters: Filters) {
        MyLeads(Filters: $Filters) {
          Count
          Leads {
            ${['CoreLead', ...parts].map((name) => `...${name}`).join(' ')}
          }
        }
      }
    `,
    [CORE, ...parts.map((name) => products[name])],
  ) as RootedAt<'MyLeads', Answer>;

const documents = {
  bare: leadWith(),
  finance: leadWith('LeadFinance'),
  insurance: leadWith('LeadInsurance'),
  whole: leadWith('LeadFinance', 'LeadInsurance'),
};
const onRoot = <Root extends LeadRoot>(root: Root) => ({
  bare: rootedAt(documents.bare, root),
  finance: rootedAt(documents.finance, root),
  insurance: rootedAt(documents.insurance, root),
  whole: rootedAt(documents.whole, root),
});
/** Made once: equal questions give the same document, so the client keeps one running query for a lead. */
const oneLead = { MyLeads: onRoot('MyLeads'), FinLeads: onRoot('FinLeads') };

const documentFor: Record<string, keyof typeof documents> = {
  Loan: 'finance',
  CreditFix: 'finance',
  Insurance: 'insurance',
};

/** One lead with the product records that its `ProductType` calls for; without parameters its own fields alone. */
export function MYLEADS<Root extends LeadRoot>(
  params: { ProductType?: string } | null | undefined,
  root: Root,
): RootedAt<Root, Answer> {
  const type = params?.ProductType ?? '';
  const name = params ? (Object.hasOwn(documentFor, type) && documentFor[type]) || 'whole' : 'bare';
  return oneLead[root][name] as unknown as RootedAt<Root, Answer>;
}

/** Its answer brings all that the lead's page shows: a new owner has a name and a number there. */
export const UPDATEMYLEAD = graphql(
  `
    mutation ($Input: Map) {
      UpdateMyLead(Input: $Input) {
        ...CoreLead
      }
    }
  `,
  [CORE],
);

type Changed<Name extends string> = { [Field in Name]?: { Id: string } | null };
const input = { Input: 'Map' };

export const DELETE_LEAD = getMutationFromObj<Changed<'DeleteMyLead'>, { Input?: unknown }>(
  'DeleteMyLead',
  { Id: true },
  null,
  input,
);
export const INSERTDUPLICATEMYLEAD = getMutationFromObj<
  Changed<'InsertDuplicateMyLead'>,
  { Input?: unknown }
>('InsertDuplicateMyLead', { Id: true }, null, input);
const LEAD_COPIES = graphql(`
  query LeadCopies($Filters: Filters) {
    MyLeads(Filters: $Filters) {
      Leads {
        Id
        CreatedAt
      }
    }
  }
`);
export const copyTrace = ({
  Id,
  Contact,
}: {
  Id: string;
  Contact?: { FullName?: string | null } | null;
}) => ({
  label: joined(', ', i18n.t('Copy of a lead'), Contact?.FullName),
  find: storedIn(LEAD_COPIES, { Filters: { Conditions: [`ParentId,=,${Id}`] } }, {}),
});

export const LEADSTATUSS = graphql(`
  query MyLeadStatuss($Filters: Filters) {
    MyLeadStatuss(Filters: $Filters) {
      Count
      LeadStatuss {
        Name
        Level
        Type
      }
    }
  }
`);

export const STATUSREASONS = recordsOf('LeadStatusReasons', 'Name Slug');

/** The last few follow-ups of a lead, for its overview. */
export const RECENT_FOLLOWUPS = graphql(`
  query ($Filters: Filters) {
    MyFollowups(Filters: $Filters) {
      Count
      Followups {
        Id
        Type
        Status
        Notes
        CreatedAt
        CreatedBy {
          UserName
        }
      }
    }
  }
`);

/** Where the server makes the document of an issued motor policy. */
export const GETMOTORPOLICYPDF = graphql(`
  query GetMotorPolicyPdf($Filters: Filters, $Input: Map) {
    GetMotorPolicyPdf(Filters: $Filters, Input: $Input) {
      PdfLink
      KycLink
    }
  }
`);

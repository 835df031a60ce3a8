import type { TypedDocumentNode } from '@apollo/client';
import { Kind } from 'graphql';

import type { Filters } from '@/graphql/filters';
import { graphql } from '@/graphql/tada';

/** What the documents about leads share. */

export const FILES = graphql(`
  fragment Files on StoredFile {
    FileName
    CreatedAt
  }
`);

/** The variables of a paper's upload, and the same as its arguments. */
export const PAPER =
  '$Id: Id, $Pass: String, $Name: String, $DocType: String, $SubType: String, $FileName: String, $File: Upload';
export const GIVEN_PAPER =
  'Id: $Id, Pass: $Pass, Name: $Name, DocType: $DocType, SubType: $SubType, FileName: $FileName, File: $File';

/** The lists that the papers of a loan or a card are filed in. */
export const PAPERS = `
  KycFile { ...Files }
  BankStatement { ...Files }
  PaySlip { ...Files }
  Additional { ...Files }
`;

export const LOAN_PAPERS = graphql(`fragment LoanPapers on Loan { ${PAPERS} }`, [FILES]);

const ADDRESS = graphql(`
  fragment CustomerAddress on CustAddress {
    Address
    Ownership
    Landmark
    Pincode
    YearsStayAddr
    YearsStayCity
    StayWithFamilyOrFriends
    ContName
    ContAddress
  }
`);

const REFERENCE = graphql(`
  fragment CustomerReference on CustReference {
    Name
    Phone
    Address
    Relationship
  }
`);

/** What an applicant tells for a loan or a card. */
export const CUSTOMER_DETAILS = graphql(
  `
    fragment CustomerDetails on CustDetails {
      Education
      MotherName
      FatherName
      SpouseName
      Purpose
      CompanyDetails {
        Designation
        CompName
        Address
        Pincode
        Landmark
        Landline
        CurrWorkExp
        TotWorkExp
        OfficialMail
        Salary
      }
      PermAddress {
        ...CustomerAddress
      }
      PresentAddress {
        ...CustomerAddress
      }
      Ref1 {
        ...CustomerReference
      }
      Ref2 {
        ...CustomerReference
      }
    }
  `,
  [ADDRESS, REFERENCE],
);

/** The policy that was bought or recorded for a vehicle. */
export const MOTOR_POLICY = graphql(`
  fragment MotorPolicyFields on MotorPolicy {
    Id
    RegNo
    PolicyNum
    PolicyStart
    PolicyExpiry
    TpPremium
    OdPremium
    Premium
    ProductName
    SubType
    Insurer
    BodyType
    MotorType
    PdfLink
    Status
    MotorQuoteId
  }
`);

/** The customer, as the answer to a new or changed lead holds him. */
export const LEAD_CONTACT = graphql(`
  fragment LeadContact on Contact {
    Id
    Address
    FullName
    Mobile
    Email
    Pincode
    State
    District
    MaritalStatus
    DoB
    CreditCard
    Employer
    MonthlyIncome
    Ctc
    Whatsapp
    Sex
    ProfessionType
    OtherProfession
    Pan
  }
`);

/** Both lists of leads answer alike; the second one holds those of the finance products. */
export type LeadRoot = 'MyLeads' | 'FinLeads';
type ListOf<Data> = Data extends { MyLeads: infer List } ? List : never;
export type RootedAt<Root extends LeadRoot, Data> = TypedDocumentNode<
  { [Name in Root]: ListOf<Data> },
  { Filters?: Filters | null }
>;

/** The same document on the other list. */
export function rootedAt<Root extends LeadRoot, Data, Variables>(
  document: TypedDocumentNode<Data, Variables>,
  root: Root,
): RootedAt<Root, Data> {
  const definitions = document.definitions.map((definition) => {
    if (definition.kind !== Kind.OPERATION_DEFINITION) return definition;
    const { selectionSet } = definition;
    const selections = selectionSet.selections.map((field) =>
      field.kind === Kind.FIELD ? { ...field, name: { ...field.name, value: root } } : field,
    );
    return { ...definition, selectionSet: { ...selectionSet, selections } };
  });
  return { ...document, definitions } as unknown as RootedAt<Root, Data>;
}

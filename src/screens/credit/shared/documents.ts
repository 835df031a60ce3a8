import { getMutationFromObj, getQueryFromObj, select } from '@/graphql/builder';
import { getObjFieldsFromQueryFields } from '@/graphql/described';
import { under, type Condition, type Filters } from '@/graphql/filters';
import type { Me } from '@/utils/me';

import type { BureauAnswer, StoredReport } from './report';

type Variables = { Filters?: Filters };
const declared = { Filters: 'Filters' };

const negativeAccount = select(
  'AccountNumber',
  'AccountType',
  'BankName',
  'Dpd',
  'DateReported',
  'FirstName',
  'MiddleName',
  'LastName',
  'Mobile',
  'Email',
  'PAN',
  'CurrentBalance',
  'DOB',
  'AddressLine1',
  'City',
  'State',
  'Pincode',
  'LastPaymentDate',
  'MaritalStatus',
  'EmploymentStatus',
);
/** A bureau's answer, the same for both bureaus. */
const ExpReqNegFields = {
  ...select('Id', 'HtmlReport', 'Institution'),
  NegativeAccounts: { ...negativeAccount, AccountStatus: true },
  FreedNegativeAccounts: { ...negativeAccount, Score: true },
  OffersBasedOnCreditScore: select('ProductType', 'Institution', 'Title', 'Highlights'),
};

export type CreditReportsData = {
  MyCreditReports?: {
    Count?: number | null;
    CreditReports?:
      | (StoredReport & { Id: string; Lead?: { Id: string; RefNo?: string | null } | null })[]
      | null;
  } | null;
};

export const MYCREDITREPORTS = getQueryFromObj<CreditReportsData, Variables>(
  'MyCreditReports',
  {
    Count: true,
    CreditReports: {
      ...select('Id', 'ExpScore', 'EquiScore'),
      Lead: select('Id', 'RefNo'),
      ExpReq: ExpReqNegFields,
      EquiReq: ExpReqNegFields,
    },
  },
  null,
  declared,
);

/** Answers the path of a report's file, below the platform's web address. */
export const GENCREDITREPORT = getQueryFromObj<
  { GenCreditReport?: { DLink?: string | null } | null },
  Variables
>('GenCreditReport', { DLink: true }, null, declared);

const scored: Condition[] = ['(', 'ExpScore,>,0', 'or', 'EquiScore,>,0', ')'];

/** The newest report of a user that has a score; with `mobile` only one about that number. */
export const latestReportOf = ({ Id, Mobile }: Pick<Me, 'Id' | 'Mobile'>, by?: 'mobile'): Filters => ({
  Conditions: [
    `OwnerId,=,${Id}`,
    'and',
    ...(by === 'mobile' ? ([`Mobile,=,${Mobile ?? ''}`, 'and'] as const) : []),
    ...scored,
  ],
  Hierarchy: under('OwnerId'),
  Limit: 1,
  Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
});

export type ExpReq = BureauAnswer & {
  Id: string;
  Type?: string | null;
  /** Empty when the bureau took the request. */
  ErrorString?: string | null;
  CreditReportId?: string | null;
};

const request = {
  ...select('Id', 'Type', 'HitLevel', 'ErrorString', 'StgOneHitId', 'StgTwoHitId', 'CreditReportId'),
  ...select('OtpGenerationStatus', 'Otp', 'HtmlReport'),
};
const applicant = {
  ...select('FirstName', 'MiddleName', 'SurName', 'DateOfBirth', 'Gender', 'Mobile', 'FlatNo', 'Email'),
  ...select('City', 'Pincode', 'State', 'Pan', 'Aadhaar'),
};
const expReq = {
  ...request,
  ...select('Tok', 'OwnerId'),
  CreditReport: { ...applicant, Lead: select('Id', 'RefNo') },
};

export type ExpRequestData = { ExpRequest?: ExpReq | null };

/** Asks a bureau for a report, or takes a refused request back to its start. */
export const EXPREQUEST = getMutationFromObj<ExpRequestData, Variables & { Input?: Record<string, unknown> }>(
  'ExpRequest',
  expReq,
  null,
  { Input: 'Map', ...declared },
);

export const MYEXPREQS = getQueryFromObj<
  { MyExpReqs?: { Count?: number | null; ExpReqs?: ExpReq[] | null } | null },
  Variables
>('MyExpReqs', { Count: true, ExpReqs: expReq }, null, declared);

type Text = string | null;
export type LeadContact = {
  Id: string;
  Address?: Text;
  FullName?: Text;
  Mobile?: Text;
  Email?: Text;
  Phone?: Text;
  District?: Text;
  State?: Text;
  DoB?: Text;
  Pincode?: string | number | null;
  Sex?: Text;
  Aadhaar?: Text;
  Pan?: Text;
};

/** The people behind leads, without the rest of a lead. */
export const MYLEADS = getQueryFromObj<
  {
    MyLeads?: {
      Count?: number | null;
      Leads?: { Id: string; Contact?: LeadContact | null }[] | null;
    } | null;
  },
  Variables
>(
  'MyLeads',
  {
    Count: true,
    Leads: {
      Id: true,
      Contact: {
        ...select('Id', 'Address', 'FullName', 'Mobile', 'Email', 'Phone', 'District', 'State', 'DoB'),
        ...select('Pincode', 'Sex', 'Aadhaar', 'Pan'),
      },
    },
  },
  null,
  declared,
);

// No screen uses what follows.

/** A blank request, for forms to start from. */
export const expReqObj = {
  ...getObjFieldsFromQueryFields({ ...request, Report: true }),
  CreditReport: { ...getObjFieldsFromQueryFields({ ...applicant, HtmlReport: true }), Gender: 0, State: 0 },
};

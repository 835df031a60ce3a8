/** A bureau writes a list of one as the bare record, and an empty one may be a text. */
type BureauList<Item> = readonly Item[] | Item | string | null;

export type PaymentMonth = { Year?: string; Month?: string; Days_Past_Due?: string };

export type Account = {
  Subscriber_Name?: string;
  Account_Number?: string;
  /** A code of `accountType`, or the kind in words. */
  Account_Type?: string;
  /** A code of `accountStatusCode`, or the state in words. */
  Account_Status?: string;
  /** YYYYMMDD, like all dates of a bureau. */
  Open_Date?: string;
  Date_Reported?: string;
  Credit_Limit_Amount?: string;
  Current_Balance?: string;
  Highest_Credit_or_Original_Loan_Amount?: string;
  AccountHoldertypeCode?: string;
  CAISAccountHistory?: BureauList<PaymentMonth>;
};

export type Enquiry = {
  Subscriber_Name?: string;
  Account_Number?: string;
  Date_of_Request?: string;
  Enquiry_Reason?: string;
  Finance_Purpose?: string;
};

/** A bureau's answer, Experian's or Equifax's: both come in this layout, every value as a text. */
export type ParsedCreditReport = {
  Header?: { ReportDate?: string };
  Current_Application?: {
    CurrentApplicationDetails?: {
      CurrentApplicantDetails?: { First_Name?: string; Last_Name?: string };
    };
  };
  SCORE?: { BureauScore?: string };
  CAIS_Account?: { CAISAccountDETAILS?: BureauList<Account> };
  CAPS?: { CAPSApplicationDetails?: BureauList<Enquiry> };
};

/** What a bureau answered, as the server keeps it. */
export type BureauAnswer = { Id?: string | null; HtmlReport?: string | null; Institution?: string | null };
export type StoredReport = {
  Id?: string | null;
  ExpScore?: number | null;
  EquiScore?: number | null;
  ExpReq?: BureauAnswer | null;
  EquiReq?: BureauAnswer | null;
};
/** An answer of `MYCREDITREPORTS`, or one stored report. */
type ReportSource =
  | { MyCreditReports?: { CreditReports?: readonly (StoredReport | null)[] | null } | null }
  | StoredReport;

export function listOf<Item extends object>(list: BureauList<Item> | undefined): readonly Item[] {
  if (typeof list !== 'object' || !list) return [];
  return Array.isArray(list) ? (list as readonly Item[]) : [list as Item];
}

/** The bureau's answer of the newest report: Experian's where there is one, unless a bureau is named. */
export function getExpReq(
  source: ReportSource | null | undefined,
  bureau?: string,
): BureauAnswer | undefined {
  if (!source) return undefined;
  const first = 'MyCreditReports' in source ? source.MyCreditReports?.CreditReports?.[0] : undefined;
  const report = first ?? (source as StoredReport);
  if (!report.Id) return undefined;
  if (bureau === 'Experian') return report.ExpReq ?? undefined;
  if (bureau === 'Equifax') return report.EquiReq ?? undefined;
  return bureau ? undefined : (report.ExpReq ?? report.EquiReq ?? undefined);
}

/** Reports run to a megabyte of text: each is read once, and its screens share the result. */
const parsed = new WeakMap<BureauAnswer, { HtmlReport: ParsedCreditReport | null } | null>();

function parse({ HtmlReport }: BureauAnswer): { HtmlReport: ParsedCreditReport | null } | null {
  if (HtmlReport === null || HtmlReport === undefined) return { HtmlReport: null };
  try {
    const report = JSON.parse(HtmlReport) as unknown;
    return typeof report === 'object' ? { HtmlReport: report } : null;
  } catch {
    return null;
  }
}

/** The picked answer as an object. Null when there is none or its text cannot be read. */
export function getJsonCreditReport(
  source: ReportSource | null | undefined,
  bureau?: string,
): { HtmlReport: ParsedCreditReport | null } | null {
  const answer = getExpReq(source, bureau);
  if (!answer) return null;
  let report = parsed.get(answer);
  if (report === undefined) parsed.set(answer, (report = parse(answer)));
  return report;
}

type Reference = { Id?: string | null } | null;
type LeadWithReport = {
  Referrer?: { Role?: string | null; CrReport?: Reference } | null;
  CreditReport?: Reference;
  Finance?: {
    Loan?: { CreditReport?: Reference } | null;
    CreditFix?: { Type?: string | null; CreditReport?: Reference } | null;
  } | null;
};

/** The report that belongs to a lead. A customer who sent himself brings his own. */
export function getCrRepFromLead(lead: LeadWithReport | null | undefined) {
  const { Referrer, CreditReport, Finance } = lead ?? {};
  const candidates = [
    Referrer?.Role === 'User' ? Referrer.CrReport : null,
    CreditReport,
    Finance?.Loan?.CreditReport,
    Finance?.CreditFix?.CreditReport,
  ];
  return candidates.find((report) => report?.Id) ?? null;
}

export function getNameFromCr(report: ParsedCreditReport): string {
  const person = report.Current_Application?.CurrentApplicationDetails?.CurrentApplicantDetails;
  return [person?.First_Name, person?.Last_Name].filter(Boolean).join(' ');
}

/** "XXXX" and the last four characters. */
export const trimAccountNumber = (number: unknown): string =>
  typeof number === 'string' ? `XXXX${number.slice(-4)}` : '';

import { answered } from '../data/credit';
import type { bureauReport, Story } from '../data/credit.reports';
import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { Seeds } from '../engine/seeds';
import { asInput, asList, asText, type Input } from '../engine/values';

/** How long a lead's customer takes to confirm with the code on his own phone. */
const confirmationTime = 6000;
/** After so many refusals in a row the bureau listens again only after a reset. */
const maxRefusals = 3;

const applicantOf = (given: Input) =>
  Object.fromEntries(
    [
      'FirstName',
      'MiddleName',
      'SurName',
      'DateOfBirth',
      'Mobile',
      'Email',
      'City',
      'Pincode',
      'State',
      'Pan',
    ]
      .map((name) => [name, asText(given[name]).trim()])
      .concat([['FlatNo', asText(given.FlatNo ?? given.Address).trim()]]),
  ) as Record<'FirstName' | 'SurName' | 'DateOfBirth' | 'Mobile' | 'Pan', string>;

/** Why a bureau would not look a person up. */
function faultOf({ FirstName, DateOfBirth, Mobile, Pan }: ReturnType<typeof applicantOf>): string {
  if (!/^[A-Z]{5}\d{4}[A-Z]$/i.test(Pan)) return 'INVALID_PAN_NUMBER';
  if (!FirstName) return 'ERR_FULLNAME_REQ';
  if (!/^\d{2}-[A-Z][a-z]{2}-\d{4}$/.test(DateOfBirth)) return 'Date of Birth is required';
  return /^[6-9]\d{9}$/.test(Mobile) ? '' : 'Invalid_Mobile_Number';
}

/** Credit reports: who may read them, and the way of a request from the first question to the bureau's answer. */
export default function credit({ db, files, record, list, query, mutation, call, control, print }: Api) {
  const works = (lead: Rec<'Lead'> | undefined, { isMine }: Call) =>
    [lead?.OwnerId, lead?.ReferrerId, lead?.TcallerId].some(isMine);
  const mayRead = (report: Rec<'CreditReport'> | undefined, caller: Call) =>
    !!report && (caller.isMine(report.OwnerId) || works(db.get('Lead', report.LeadId), caller));
  const mayReadRequest = (request: Rec<'ExpReq'>, caller: Call) =>
    caller.isMine(request.OwnerId) || mayRead(db.get('CreditReport', request.CreditReportId), caller);

  /** Puts the bureau's answer into a request and its report. */
  function answer({ Id, Institution, CreditReportId }: Rec<'ExpReq'>) {
    const report = db.get('CreditReport', CreditReportId);
    if (!report) return;
    const seeds = new Seeds(db, files, `credit ${report.Pan}`);
    const applicant = { FirstName: report.FirstName ?? '', SurName: report.SurName ?? '' };
    const story = (db.get('User', report.UserId)?.$creditStory ?? 'usual') as Story;
    const { request, scores } = answered(seeds, applicant, story, Institution ?? '');
    db.update('ExpReq', Id, { ...request, $waits: undefined });
    db.update('CreditReport', report.Id, {
      ...scores,
      ...(Institution === 'Equifax' ? { EquiReqId: Id } : { ExpReqId: Id }),
    });
  }

  record('CreditReport', { see: mayRead, edit: () => false });
  // The customer's code is nobody else's business.
  record('ExpReq', { see: mayReadRequest, edit: () => false, fields: { Otp: () => '', Tok: () => '' } });
  list('MyExpReqs', 'ExpReq', {
    where(request) {
      // Once the customer has confirmed, the answer is there for whoever looks next.
      if (request.$waits && (request.$waits as number) <= Date.now()) answer(request);
      return true;
    },
  });

  /** Other records lead to a report only once a bureau has answered. */
  const latest = (reports: Rec<'CreditReport'>[], caller: Call) =>
    reports.findLast((report) => (report.ExpScore || report.EquiScore) && mayRead(report, caller));
  const ofLead = (LeadId: string | null | undefined, caller: Call) =>
    LeadId ? latest(db.where('CreditReport', { LeadId }), caller) : undefined;
  record('Lead', { fields: { CreditReport: ({ Id }, _args, caller) => ofLead(Id, caller) } });
  record('Loan', { fields: { CreditReport: ({ LeadId }, _args, caller) => ofLead(LeadId, caller) } });
  record('User', {
    fields: { CrReport: ({ Id }, _args, caller) => latest(db.where('CreditReport', { UserId: Id }), caller) },
  });

  const latestOf = (reportId: string) => db.where('ExpReq', { CreditReportId: reportId }).at(-1);

  mutation('ExpRequest', ({ Input: given }, caller) => {
    const input = asInput(given);
    const leadId = asText(input.Id);
    const lead = db.get('Lead', leadId);
    if (leadId && !(lead && works(lead, caller))) return refuse('ERR_PERMISSION');
    const former = leadId ? latestOf(leadId) : undefined;

    if (input.Type === 'Reset') {
      if (!former) return refuse('ERR_NO_RECORDS');
      const blank = {
        Type: 'Reset',
        HitLevel: 2,
        ErrorString: '',
        HtmlReport: '',
        $refusals: 0,
        $waits: undefined,
      };
      return db.update('ExpReq', former.Id, blank);
    }

    if (former?.$waits && (former.$waits as number) > Date.now())
      return refuse('ERR_OTP_MISSING', 'The customer has yet to confirm with the code');

    const details = applicantOf(asInput(input.CreditReport));
    const Institution = input.Institution === 'Equifax' ? 'Equifax' : 'Experian';
    const refusals = Number(former?.$refusals ?? 0);
    const ErrorString = refusals >= maxRefusals ? 'ERR_TOO_MANY_REQUESTS' : faultOf(details);
    const known = db.get('CreditReport', leadId);
    const about = { ...details, Gender: 1 };
    const report = known
      ? db.update('CreditReport', known.Id, about)
      : db.insert('CreditReport', {
          ...about,
          ...(lead ? { Id: lead.Id, LeadId: lead.Id } : { UserId: caller.me.Id, OwnerId: caller.me.Id }),
        });
    const values = {
      Type: 'Normal',
      HitLevel: 1,
      ErrorString,
      Institution,
      HtmlReport: '',
      OwnerId: caller.me.Id,
      CreditReportId: report.Id,
      $refusals: ErrorString ? refusals + 1 : 0,
      $waits: undefined as number | undefined,
    };
    const skipsCode =
      !lead ||
      (asInput(input.CreditReport).SkipOtp === true && (caller.reaches('TL') || caller.me.Role === 'CP'));
    if (!ErrorString && !skipsCode) {
      values.$waits = Date.now() + confirmationTime;
      print(`${details.FirstName} ${details.SurName} confirms the credit report in a few seconds.`);
    }
    const request = db.insert('ExpReq', values);
    if (!ErrorString && skipsCode) answer(request);
    return db.get('ExpReq', request.Id);
  });

  query('GenCreditReport', ({ Filters }, caller) => {
    const conditions = asList(asInput(Filters).Conditions).map(asText);
    const id = conditions.map((condition) => /^Id,=,(.+)$/.exec(condition)?.[1]).find(Boolean);
    const request = db.get('ExpReq', id);
    if (!request?.HtmlReport || !mayReadRequest(request, caller)) return refuse('ERR_NO_RECORDS');
    const { SCORE, CAIS_Account } = JSON.parse(request.HtmlReport) as ReturnType<
      typeof bureauReport
    >['report'];
    const report = db.get('CreditReport', request.CreditReportId);
    const lines = asList(CAIS_Account.CAISAccountDETAILS).map((entry) => {
      const account = asInput(entry);
      const [number, balance] = [asText(account.Account_Number).slice(-4), asText(account.Current_Balance)];
      return `${asText(account.Subscriber_Name)}   XXXX${number}   Rs. ${balance}`;
    });
    const file = files.pdf('Credit report', [
      `${report?.FirstName} ${report?.SurName}`,
      `${request.Institution} score: ${SCORE.BureauScore}`,
      '',
      ...lines,
    ]);
    return { DLink: files.linkTo(file, '.pdf') };
  });

  // The app looks for the file below the platform's web address.
  call('GET web/link/', ({ path }) => files.followLink(path.split('/').at(-1) ?? ''));

  /** Lets a test do what the customer does on his own phone. */
  control('confirmCredit', () => {
    for (const request of db.all('ExpReq')) if (request.$waits) answer(request);
  });
}

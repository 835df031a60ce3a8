import type { Draft, Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { bureauReport, type Applicant, type Story } from './credit.reports';
import { signIns } from './users';

export const after = ['users', 'leads'];

/** Who has asked for a report of their own. Everybody else finds the invitation to do so. */
const stories: Record<string, Story> = {
  partner: 'clean',
  bl: 'late',
  tl: 'thin',
  sm: 'large',
  user: 'late',
};

export const nameOf = (fullName: string | null | undefined): Applicant => {
  const [FirstName = '', ...others] = (fullName ?? '').split(' ');
  return { FirstName, SurName: others.at(-1) ?? '' };
};

/** The columns of a request that a bureau has answered. */
export function answered(seeds: Seeds, applicant: Applicant, story: Story, Institution: string, made?: Date) {
  const { report, score, accounts } = bureauReport(seeds, applicant, story, made);
  const request: Draft<'ExpReq'> = {
    Type: 'Normal',
    HitLevel: 2,
    ErrorString: '',
    Institution,
    StgOneHitId: seeds.digits(8),
    StgTwoHitId: seeds.digits(8),
    HtmlReport: JSON.stringify(report),
    NegativeAccounts: accounts
      .filter(({ Account_Status }) => ['43', '53'].includes(Account_Status))
      .map((account) => ({
        AccountNumber: account.Account_Number,
        AccountType: account.Account_Type,
        BankName: account.Subscriber_Name,
        DateReported: account.Date_Reported,
        CurrentBalance: account.Current_Balance,
        AccountStatus: account.Account_Status,
        FirstName: applicant.FirstName,
        LastName: applicant.SurName,
      })),
    FreedNegativeAccounts: [],
    OffersBasedOnCreditScore: [],
  };
  return { request, scores: Institution === 'Equifax' ? { EquiScore: score } : { ExpScore: score } };
}

export function addReport(
  seeds: Seeds,
  about: Draft<'CreditReport'> & Applicant,
  story: Story,
  asker?: string | null,
) {
  const { db } = seeds;
  const Institution = story === 'thin' ? 'Equifax' : 'Experian';
  const CreatedAt = seeds.daysAgo(seeds.number(2, 70));
  const { request, scores } = answered(seeds, about, story, Institution, new Date(CreatedAt));
  const report = db.insert('CreditReport', { ...about, ...scores, CreatedAt });
  const { Id } = db.insert('ExpReq', { ...request, CreditReportId: report.Id, OwnerId: asker, CreatedAt });
  db.update('CreditReport', report.Id, Institution === 'Equifax' ? { EquiReqId: Id } : { ExpReqId: Id });
}

export default function credit(seeds: Seeds) {
  const { db } = seeds;

  for (const { key, mobile, name } of signIns) {
    const story = stories[key];
    const user = story && db.find('User', { Mobile: mobile });
    if (user)
      addReport(
        seeds,
        { ...nameOf(name), UserId: user.Id, OwnerId: user.Id, Mobile: mobile },
        story,
        user.Id,
      );
  }

  const about = (lead: Rec<'Lead'>) => {
    const contact = db.get('Contact', lead.ContactId);
    return {
      ...nameOf(contact?.FullName),
      Mobile: contact?.Mobile,
      Pan: contact?.Pan,
      Id: lead.Id,
      LeadId: lead.Id,
    };
  };
  const loans = db.all('Lead').filter(({ ProductType }) => ProductType === 'Loan');
  // Every other loan lead has its report; one of them is as long as reports get.
  for (const [index, lead] of loans.slice(0, 60).entries()) {
    const story = (['clean', 'usual', 'late', 'thin'] as const)[(index / 2) % 4];
    if (index % 2 === 0 && story) addReport(seeds, about(lead), index === 8 ? 'large' : story, lead.OwnerId);
  }
}

import { dayOf } from '../engine/clock';
import type { Seeds } from '../engine/seeds';

/** Whose report it is, and how they have borrowed so far. */
export interface Applicant {
  FirstName: string;
  SurName: string;
}
export type Story = 'thin' | 'clean' | 'late' | 'large' | 'usual';

/** How the months of an account went: always paid, paid late at times, or given up by the lender. */
type Habit = 'prompt' | 'late' | 'lost';

interface Plan {
  lender: string;
  /** The bureau's account type. */
  type: string;
  /** Months since it was opened, and since it ended. */
  opened: number;
  ended?: number;
  limit: number;
  /** The share of the limit that is owed now. */
  used: number;
  status: string;
  habit?: Habit;
}

const hdfc = 'HDFC BANK LTD';
const icici = 'ICICI BANK LIMITED';
const bajaj = 'BAJAJ FINANCE LIMITED';

const plans: Record<'thin' | 'clean' | 'late', Plan[]> = {
  thin: [
    { lender: bajaj, type: '06', opened: 7, limit: 24_000, used: 0.4, status: '11' },
    { lender: 'IDFC FIRST BANK LIMITED', type: '10', opened: 4, limit: 40_000, used: 0.32, status: '11' },
  ],
  clean: [
    { lender: hdfc, type: '10', opened: 137, limit: 250_000, used: 0.13, status: '11' },
    {
      lender: 'KOTAK MAHINDRA BANK LIMITED',
      type: '05',
      opened: 96,
      ended: 55,
      limit: 300_000,
      used: 0,
      status: '13',
    },
    { lender: 'STATE BANK OF INDIA', type: '02', opened: 88, limit: 3_200_000, used: 0.61, status: '11' },
    { lender: icici, type: '10', opened: 74, limit: 180_000, used: 0.09, status: '11' },
    { lender: 'AXIS BANK', type: '12', opened: 52, limit: 100_000, used: 0, status: '11' },
    { lender: hdfc, type: '01', opened: 49, limit: 640_000, used: 0.28, status: '11' },
    { lender: bajaj, type: '06', opened: 31, ended: 19, limit: 42_000, used: 0, status: '13' },
    {
      lender: 'MUTHOOT FINANCE LIMITED',
      type: '07',
      opened: 20,
      ended: 8,
      limit: 85_000,
      used: 0,
      status: '13',
    },
    { lender: bajaj, type: '06', opened: 9, limit: 56_000, used: 0.35, status: '11' },
  ],
  late: [
    {
      lender: 'SBI CARDS AND PAYMENT SERVICES LIMITED',
      type: '10',
      opened: 68,
      limit: 60_000,
      used: 1.18,
      status: '43',
      habit: 'lost',
    },
    {
      lender: 'RBL BANK LIMITED',
      type: '10',
      opened: 62,
      limit: 80_000,
      used: 0.94,
      status: '11',
      habit: 'late',
    },
    {
      lender: hdfc,
      type: '05',
      opened: 47,
      ended: 14,
      limit: 250_000,
      used: 0.22,
      status: '32',
      habit: 'lost',
    },
    {
      lender: 'TATA CAPITAL LIMITED',
      type: '05',
      opened: 33,
      limit: 150_000,
      used: 0.71,
      status: '53',
      habit: 'lost',
    },
    {
      lender: 'HERO FINCORP LIMITED',
      type: '13',
      opened: 27,
      limit: 92_000,
      used: 0.38,
      status: '11',
      habit: 'late',
    },
    { lender: bajaj, type: '06', opened: 22, limit: 38_000, used: 0.15, status: '11', habit: 'late' },
    {
      lender: 'IDFC FIRST BANK LIMITED',
      type: '06',
      opened: 15,
      ended: 4,
      limit: 21_000,
      used: 0,
      status: '13',
    },
  ],
};

const scores: Record<Story, [number, number]> = {
  thin: [655, 672],
  clean: [806, 824],
  late: [528, 561],
  large: [722, 741],
  usual: [690, 792],
};
const enquiries: Record<Story, number> = { thin: 2, clean: 4, late: 11, large: 60, usual: 3 };

const lenders = [
  hdfc,
  icici,
  bajaj,
  'AXIS BANK',
  'STATE BANK OF INDIA',
  'KOTAK MAHINDRA BANK LIMITED',
  'INDUSIND BANK LIMITED',
  'MUTHOOT FINANCE LIMITED',
  'TATA CAPITAL LIMITED',
  'YES BANK',
  'FEDERAL BANK LIMITED',
  'CANARA BANK',
];

const two = (number: number) => String(number).padStart(2, '0');
/** Year and month that lie so many months before the report. */
function monthAgo(made: Date, months: number): { Year: string; Month: string } {
  const month = new Date(Date.UTC(made.getUTCFullYear(), made.getUTCMonth() - months, 1));
  return { Year: String(month.getUTCFullYear()), Month: two(month.getUTCMonth() + 1) };
}
const dateAgo = (made: Date, months: number, day: number) =>
  Object.values(monthAgo(made, months)).join('') + two(day);

/** The bureau writes a list of one as the bare record. */
const asBureau = <Item>(list: Item[]): Item[] | Item | undefined => (list.length === 1 ? list[0] : list);

function daysPastDue(seeds: Seeds, habit: Habit, age: number): string {
  if (seeds.often(0.02)) return '';
  if (habit === 'lost' && age < 9) return age < 3 ? seeds.pick(['SUB', 'DBT']) : String(270 - age * 30);
  const lateness = { prompt: 0, late: 0.3, lost: 0.4 }[habit];
  return seeds.often(lateness) ? seeds.pick(['6', '18', '30', '45', '62', '91']) : '0';
}

function account(seeds: Seeds, plan: Plan, made: Date) {
  const { lender, type, opened, ended = 0, limit, used, status, habit = 'prompt' } = plan;
  const isCard = type === '10';
  const last = Math.max(ended, 1);
  const history = Array.from({ length: Math.max(0, Math.min(opened - last, 36)) }, (_, age) => ({
    ...monthAgo(made, last + age),
    Days_Past_Due: daysPastDue(seeds, habit, age),
  }));
  return {
    Subscriber_Name: lender,
    Account_Number: isCard
      ? `${seeds.pick(['4', '5'])}${seeds.digits(15)}`
      : `${seeds.capitals(3)}${seeds.digits(9)}`,
    Account_Type: type,
    Account_Status: status,
    Open_Date: dateAgo(made, opened, seeds.number(1, 27)),
    Date_Reported: dateAgo(made, last, seeds.number(24, 28)),
    // Loans have no limit of their own.
    Credit_Limit_Amount: isCard || type === '12' ? String(limit) : '',
    Current_Balance: String(Math.round(limit * used)),
    Highest_Credit_or_Original_Loan_Amount: String(isCard ? Math.round(limit * Math.max(used, 0.6)) : limit),
    AccountHoldertypeCode: '1',
    CAISAccountHistory: asBureau(history),
  };
}

/** Loans and cards as they come, for files too long to write down. */
function anyPlan(seeds: Seeds): Plan {
  const type = seeds.pick(['10', '05', '06', '06', '07', '07', '13', '01', '41', '61', '12']);
  const opened = seeds.number(3, 130);
  const hasEnded = opened > 14 && seeds.often(0.55);
  return {
    lender: seeds.pick(lenders),
    type,
    opened,
    ended: hasEnded ? seeds.number(2, opened - 12) : undefined,
    limit: seeds.amount(20_000, type === '01' ? 900_000 : 300_000),
    used: hasEnded ? 0 : seeds.number(5, 60) / 100,
    status: hasEnded ? '13' : '11',
    habit: seeds.often(0.08) ? 'late' : 'prompt',
  };
}

const reasons = [
  { Enquiry_Reason: '13', Finance_Purpose: '35' },
  { Enquiry_Reason: '11', Finance_Purpose: '22' },
  { Enquiry_Reason: '2', Finance_Purpose: '6' },
  { Enquiry_Reason: '1', Finance_Purpose: '6' },
  { Enquiry_Reason: 'Personal Loan', Finance_Purpose: '' },
  { Enquiry_Reason: '8', Finance_Purpose: '10' },
];

/** A bureau's answer, and the score in it. The same seeds give the same report. */
export function bureauReport(seeds: Seeds, applicant: Applicant, story: Story, made = new Date()) {
  const count = story === 'large' ? 400 : seeds.number(4, 8);
  const planned = story in plans ? plans[story as keyof typeof plans] : undefined;
  const accounts = (planned ?? Array.from({ length: count }, () => anyPlan(seeds))).map((plan) =>
    account(seeds, plan, made),
  );
  const score = seeds.number(...scores[story]);
  const report = {
    Header: { ReportDate: dayOf(made.getTime()).replaceAll('-', '') },
    Current_Application: {
      CurrentApplicationDetails: {
        CurrentApplicantDetails: { First_Name: applicant.FirstName, Last_Name: applicant.SurName },
      },
    },
    SCORE: { BureauScore: String(score), BureauScoreConfidLevel: 'H' },
    CAIS_Account: { CAISAccountDETAILS: asBureau(accounts) },
    CAPS: {
      CAPSApplicationDetails: asBureau(
        Array.from({ length: enquiries[story] }, (_, index) => ({
          Subscriber_Name: seeds.pick(lenders),
          Date_of_Request: dateAgo(made, 1 + Math.floor(index * 1.7), seeds.number(1, 28)),
          ...reasons[index % reasons.length],
        })),
      ),
    },
  };
  return { report, score, accounts };
}

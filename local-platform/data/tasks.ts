import { addDays, firstOfMonth, momentOf, today, weekdayOf } from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { pathOf } from '../rules/tasks.entries';
import { assigneesOf, daysOf, keepRoom, recount, spanOf, statusIdOf } from '../rules/tasks.occurrences';
import { userOf } from './users';

export const after = ['users', 'chat'];

/** Seven assignees on eighteen days, with files of every kind. */
export const largestPlan = 'Morning huddle';

type Frequency = 'OneTime' | 'Daily' | 'Weekly' | 'Monthly';
/** Days count from today; `who` holds places in the team, which begins with partner, telecaller and BL. */
type Row = [
  name: string,
  type: Frequency,
  first: number,
  last: number,
  hour: number,
  who: string,
  notes: string,
];

const plans: Row[] = [
  [largestPlan, 'Daily', -14, 3, 9.5, '0123456', 'Share yesterday’s numbers and today’s three best leads.'],
  ['Call five warm leads', 'Daily', -62, 45, 11, '0', 'Note the outcome of each call in the lead.'],
  ['Send the day’s report', 'Daily', -40, 40, 18, '01', 'Calls, meetings and logins of the day.'],
  ['Renewal reminders', 'Weekly', -56, 60, 10, '013', 'Policies that end in the next thirty days.'],
  ['Pipeline review', 'Weekly', -42, 42, 16, '0124', 'Bring every case above ₹10 lakh.'],
  ['Bank branch visit', 'Weekly', -35, 35, 12, '25', 'Meet the credit manager about pending files.'],
  ['SIP bounce follow-up', 'Monthly', -90, 180, 10.5, '01', 'Call investors whose instalment failed.'],
  ['Payout statement check', 'Monthly', -120, 120, 15, '2', 'Match the statement with your own register.'],
  ['Partner meet', 'Monthly', 12, 200, 17, '0256', 'At the branch, with one new partner each.'],
  ['Collect pending KYC papers', 'OneTime', -3, -3, 14, '0', 'PAN and address proof of four customers.'],
  ['Health product refresher', 'OneTime', 0, 0, 15, '0134', 'Room rent limits and waiting periods.'],
  ['Apartment canopy', 'OneTime', 4, 4, 8, '025', 'The association has allowed the east gate.'],
  ['Tax-saving webinar', 'OneTime', 9, 9, 19, '01', 'Invite twenty salaried customers.'],
  ['Update the visiting cards', 'OneTime', -12, -12, 11, '3', ''],
  ['Dealer tie-up meeting', 'OneTime', -6, -6, 11.5, '2', 'Two-wheeler showroom on the main road.'],
  ['Festival greetings', 'OneTime', -25, -25, 9, '14', 'Use this year’s poster.'],
  ['Clean up duplicate contacts', 'OneTime', -18, -18, 16, '1', ''],
  ['Motor claims follow-up', 'Weekly', -70, -8, 13, '34', 'Ask the surveyor for each open claim.'],
  ['Lapsed policy calls', 'Daily', -20, -14, 10, '1', 'Offer revival without late fees.'],
  ['Quarter-end push', 'Daily', 6, 15, 9, '012', 'Log every file before noon.'],
  ['Site visit duty', 'Weekly', 7, 70, 8.5, '56', 'Pick the customers up at the branch.'],
  ['Compliance declaration', 'Monthly', -200, -20, 12, '0123', 'Sign and upload the monthly form.'],
  ['New partner check-in', 'Weekly', -21, 49, 17.5, '2', 'Ten minutes with each new partner.'],
  ['Credit card desk', 'OneTime', 20, 20, 10, '46', 'IT park food court, second floor.'],
];
const finished = new Set(['Update the visiting cards', 'Festival greetings', 'Lapsed policy calls']);

const remarks = [
  'Done, two customers want a call back.',
  'Met the customer, papers follow.',
  'All on track.',
  '',
];
const papers = [
  'Attendance.jpg',
  'Minutes.pdf',
  'Agenda.docx',
  'Targets.xlsx',
  'Leads.csv',
  'Notes.txt',
  'Scans.zip',
];

/** Sub-type, name, target, progress, days left and rupees for each unit. */
type Activity = [type: string, name: string, target: number, done: number, days: number | null, pay: number];

const activities: Activity[] = [
  ['PamphletDistribution', 'Pamphlets in Anna Nagar', 10, 3, 12, 150],
  ['AddProspects', 'Add twenty prospects', 20, 11, 2.5, 100],
  ['CanopyMarketing', 'Canopy at the Sunday market', 4, 3, 0.5, 1200],
  ['SalesConversion', 'Close five term policies', 5, 2, 40, 3200],
  ['RenewalFollowup', 'Motor renewals of the month', 12, 9, -0.4, 350],
  ['KycCompletion', 'Finish pending KYC', 8, 8, 6, 125],
  ['TrainingCompletion', 'Health product course', 3, 1, null, 200],
  ['CrossSellSingleProduct', 'Health cover for motor customers', 6, 1, 25, 1800],
  ['SipStepUpDrive', 'Step up running SIPs', 10, 6, 35, 600],
  ['LapseRecovery', 'Revive lapsed policies', 4, 1, -3.5, 900],
  ['TaxSavingConsultation', 'Tax-saving talks', 8, 0, 55, 500],
  ['ReferralCollection', 'Ask for referrals', 15, 7, 18, 80],
  ['CkycUpdate', 'Update CKYC records', 10, 5, -1.5, 60],
  ['PospRecruitment', 'Bring in two partners', 2, 1, 45, 2500],
  ['QuarterlyPortfolioReview', 'Quarterly portfolio reviews', 6, 2, 28, 450],
];

function seedPlans(seeds: Seeds) {
  const { db } = seeds;
  const [leader, partner] = [userOf(db, 'tl'), userOf(db, 'partner')];
  const named = [partner, userOf(db, 'tc'), userOf(db, 'bl')];
  const team = [...new Set([...named, ...db.where('User', { ReferrerId: leader.Id })].map(({ Id }) => Id))];
  const now = today();

  function add([Name, Type, first, last, hour, who, Notes]: Row, values: Draft<'TaskSchedule'> = {}) {
    const start = addDays(now, first);
    const plan = db.insert('TaskSchedule', {
      Name,
      Type,
      Notes,
      ...spanOf(start, addDays(now, last), hour, hour + 1),
      WeekDay: Type === 'Weekly' ? weekdayOf(start) + 1 : null,
      MonthDay: Type === 'Monthly' ? String(Number(start.slice(8))) : null,
      StatusId: statusIdOf(db, 'Pending'),
      CreatedById: leader.Id,
      $userIds: who.split('').map((place) => team[Number(place)]),
      ...values,
    });
    for (const $day of daysOf(plan).filter((day) => day <= now)) {
      for (const UserId of assigneesOf(plan)) {
        const isDone = finished.has(Name) || seeds.often($day < now ? 0.7 : 0.2);
        if (!isDone && seeds.often(0.6)) continue;
        const TaskStatus = isDone ? 'Completed' : seeds.pick(['Progress', 'Progress', 'Pending']);
        const TaskNotes = isDone ? seeds.pick(remarks) : '';
        db.insert('Task', { SchedId: plan.Id, UserId, $day, TaskStatus, TaskNotes });
      }
    }
    keepRoom(db, plan);
    return recount(db, plan);
  }

  const [huddle] = plans.map((row, at) =>
    add(row, { CreatedAt: seeds.daysAgo(Math.max(-row[2], 0) + 1 + at) }),
  );
  const saturday = 6 - weekdayOf(now);
  add(['Weekend loan camp', 'OneTime', saturday, saturday, 10, '01', 'At the community hall.'], {
    Id: db.find('ChatRoom', { Name: 'Weekend loan camp' })?.Id,
    CreatedAt: seeds.daysAgo(1.6),
    EndTime: momentOf(now, 16),
  });

  // Whatever the day of the month, the partner has an entry in each state.
  const calls = db.find('TaskSchedule', { Name: 'Call five warm leads' })!;
  for (const [$day, TaskStatus] of [
    [firstOfMonth(now), 'Completed'],
    [addDays(firstOfMonth(now), 1), 'Progress'],
  ]) {
    const key = { SchedId: calls.Id, UserId: partner.Id, $day };
    db.update('Task', (db.find('Task', key) ?? db.insert('Task', key)).Id, { TaskStatus });
  }
  recount(db, calls);

  const latest = db.where('Task', { SchedId: huddle?.Id }).slice(-papers.length);
  for (const [at, entry] of latest.entries()) {
    const FileName = papers[at] ?? '';
    const path = pathOf(entry.SchedId ?? '', seeds.id(), FileName);
    // The store draws pictures and PDFs by itself.
    if (!/\.(jpg|pdf)$/.test(FileName)) {
      seeds.files.put(path, { body: Buffer.from(`${FileName} of the morning huddle\n`), type: '' });
    }
    const UploadedBy = db.get('User', entry.UserId)?.FullName;
    const file = { path, FileName, UploadedBy, UploadedAt: seeds.daysAgo(0.05 + at / 9) };
    db.update('Task', entry.Id, { $files: [file] });
  }
}

function seedGoals(seeds: Seeds) {
  const { db } = seeds;

  function setGoal(user: Rec<'User'>, Kind: string, Amount: number, days: number, work: Activity[]) {
    const SetById = user.ReferrerId;
    const Deadline = seeds.daysAgo(-days);
    const goal = {
      UserId: user.Id,
      Kind,
      Amount,
      Deadline,
      SetById,
      Vertical: 'Insurance',
      Status: 'Active',
    };
    const GoalId = db.insert('PospGoal', { ...goal, CreatedAt: seeds.daysAgo(31) }).Id;
    if (!work.length) return;
    const WindowStart = seeds.daysAgo(30);
    db.insert('PospPlan', { GoalId, Status: 'Committed', GeneratedAt: WindowStart, GeneratedByVersion: '1' });
    for (const [at, [TaskSubType, Name, TargetCount, ProgressCount, left, pay]] of work.entries()) {
      const WindowEnd = left === null ? null : seeds.daysAgo(-left);
      const state = ProgressCount >= TargetCount ? 'Completed' : ProgressCount ? 'Progress' : 'Pending';
      db.insert('TaskSchedule', {
        Name,
        TaskCategory: 'Campaign',
        TaskSubType,
        TargetCount,
        ProgressCount,
        WindowStart,
        WindowEnd,
        StartDate: WindowStart,
        EndDate: WindowEnd,
        ProjectedCommission: TargetCount * pay,
        ActualCommission: ProgressCount * pay,
        GoalId,
        StatusId: statusIdOf(db, state),
        CreatedAt: seeds.daysAgo(30 + at / 100),
        // The goal view finds a partner's assignments by this column.
        CreatedById: user.Id,
        $leaderId: SetById,
        $userIds: [user.Id],
      });
    }
  }

  setGoal(userOf(db, 'partner'), 'Goal', 60_000, 56, activities);
  setGoal(userOf(db, 'bl'), 'Quota', 150_000, 6, activities.slice(2, 8));
  setGoal(userOf(db, 'tc'), 'Goal', 30_000, 21, activities.slice(0, 4));
  setGoal(userOf(db, 'tl'), 'Goal', 200_000, 75, []);
}

export default function tasks(seeds: Seeds) {
  for (const Status of ['Pending', 'Progress', 'Completed']) {
    seeds.db.insert('TaskStatus', { Status, Type: 'Task', Bucket: Status });
  }
  seedPlans(seeds);
  seedGoals(seeds);
}

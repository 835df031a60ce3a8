import { dayMs, during, isDay, today } from '../engine/clock';
import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Arguments, Call } from '../engine/rules';
import { asInput, asText } from '../engine/values';
import { sendAlert } from './chat.alerts';
import { foliosOf, linesOf, totalOf } from './funds.ledger';
import { tradingDay } from './funds.navs';
import { stages } from './partners';
import { earningsOf, premiumsOf, reportsOf } from './workspaceGoals.business';
import { achievedIn, catalogueFor } from './workspaceGoals.metrics';

type GoalSet = Rec<'MonthlyGoalSet'>;

export const thisMonth = () => today().slice(0, 7);

/** A set that nobody reviews for three days counts as approved. */
const statusOf = ({ Status, SubmittedAt }: GoalSet) =>
  Status === 'Pending' && Date.now() - Date.parse(SubmittedAt ?? '') >= 3 * dayMs ? 'Approved' : Status;

const isLeader = (call: Call) => call.reaches('BL');
const mayReview = ({ UserId }: GoalSet, call: Call) => UserId !== call.me.Id && call.isMine(UserId);

function spanOf({ StartDate, EndDate }: Arguments) {
  const [from, to] = [StartDate ?? '1971-01-01', EndDate ?? today()];
  return isDay(from) && isDay(to) ? during(from, to) : refuse('ERR_INVALID_VALUE', 'Please choose a date');
}

function goals(api: Api) {
  const { db, mutation, query, record } = api;
  record('MonthlyGoalSet', { owners: ['UserId'], edit: () => false });

  query('MyMonthlyProgress', (args, call) => {
    const Month = asText(args.Month) || thisMonth();
    if (!isDay(`${Month}-01`)) refuse('ERR_INVALID_VALUE', 'Please choose a month');
    const set = db.find('MonthlyGoalSet', { UserId: call.me.Id, Month });
    const Status = set ? statusOf(set) : 'Draft';
    const achieved = achievedIn(db, call.me.Id, Month, isLeader(call));
    const Metrics = catalogueFor(isLeader(call)).map((metric) => {
      const committed = set?.Targets?.find(({ MetricKey }) => MetricKey === metric.MetricKey);
      const Target = set ? (committed?.Target ?? 0) : metric.DefaultTarget;
      const Achieved = achieved[metric.MetricKey] ?? 0;
      return { ...metric, Target, Achieved, Pct: Target ? Math.round((Achieved / Target) * 100) : 0 };
    });
    const Editable = Month === thisMonth() && Status !== 'Approved';
    return { Month, Status, HasCommitment: Boolean(set), Editable, Metrics };
  });

  mutation('SubmitMonthlyGoals', ({ Input }, call) => {
    const input = asInput(Input);
    const own = { UserId: call.me.Id, Month: thisMonth() };
    if (call.isCustomer) refuse('ERR_PERMISSION');
    if (input.Month !== own.Month) refuse('ERR_INVALID_VALUE', 'Goals can be set for this month only');
    if (!Array.isArray(input.Targets)) return refuse('ERR_INVALID_VALUE', 'Please enter the targets');
    const open = new Set(catalogueFor(isLeader(call)).map(({ MetricKey }) => MetricKey));
    const Targets = input.Targets.map(asInput).map(({ MetricKey, Target }) =>
      open.delete(asText(MetricKey)) && typeof Target === 'number' && Target >= 0
        ? { MetricKey: asText(MetricKey), Target }
        : refuse('ERR_INVALID_VALUE', 'Please enter the targets'),
    );
    const old = db.find('MonthlyGoalSet', own);
    if (old && statusOf(old) === 'Approved') refuse('ERR_LOCKED', 'These goals are locked for this month');
    const values = { ...own, Targets, Status: 'Pending', SubmittedAt: new Date().toISOString() };
    return old ? db.update('MonthlyGoalSet', old.Id, values) : db.insert('MonthlyGoalSet', values);
  });

  query('MyPendingGoalApprovals', (_, call) => {
    const MonthlyGoalSets = db
      .all('MonthlyGoalSet')
      .filter((set) => statusOf(set) === 'Pending' && mayReview(set, call))
      .toSorted((one, other) => Date.parse(other.SubmittedAt ?? '') - Date.parse(one.SubmittedAt ?? ''));
    return { Count: MonthlyGoalSets.length, MonthlyGoalSets };
  });

  mutation('ReviewMonthlyGoalSet', ({ Input }, call) => {
    const { Id, Action } = asInput(Input);
    const set = db.get('MonthlyGoalSet', Id);
    if (!set || !mayReview(set, call)) return refuse('ERR_PERMISSION');
    if (Action !== 'Approve' && Action !== 'Reject') refuse('ERR_INVALID_STATUS');
    if (statusOf(set) !== 'Pending') refuse('ERR_LOCKED', 'These goals were already reviewed');
    const Status = Action === 'Approve' ? 'Approved' : 'Rejected';
    const Title = `Monthly goals ${Status.toLowerCase()}`;
    sendAlert(api, asText(set.UserId), { Type: 's', Title, Message: `${set.Month}, by ${call.me.FullName}` });
    return db.update('MonthlyGoalSet', set.Id, { Status });
  });
}

function team({ db, query }: Api) {
  const activeBelow = (userId: string) => reportsOf(db, userId).filter(({ Status }) => Status === 'Active');
  const aumOf = (ReferrerId: string) =>
    totalOf(linesOf(db, foliosOf(db, db.where('MfUser', { ReferrerId })), tradingDay(today()), 'live'))
      .CurValue;

  query('MyLpReviews', (args, call) => {
    const leader = asText(args.UserId) || call.me.Id;
    if (!call.isMine(leader)) refuse('ERR_PERMISSION');
    const span = spanOf(args);
    const search = asText(args.Search).toLowerCase();
    const found = activeBelow(leader)
      .filter(({ FullName, Mobile }) =>
        [FullName, Mobile].some((text) => text?.toLowerCase().includes(search)),
      )
      .map(({ Id, FullName, Mobile, Role }) => ({
        Id,
        FullName,
        Mobile,
        Role,
        Earned: earningsOf(db, Id, span).Total,
      }))
      .toSorted(
        (one, other) =>
          other.Earned - one.Earned || asText(one.FullName).localeCompare(asText(other.FullName)),
      );
    const skip = Math.max(Number(args.Skip ?? 0), 0);
    const LpReviews = found.slice(skip, skip + Math.max(Number(args.Count ?? 15), 0)).map((row) => ({
      ...row,
      Aum: aumOf(row.Id),
      HealthPrem: premiumsOf(db, row.Id, 'Health', span),
      LifePrem: premiumsOf(db, row.Id, 'Life', span),
      MotorPrem: premiumsOf(db, row.Id, 'Motor', span),
      CanDrill: activeBelow(row.Id).length > 0,
    }));
    return { Count: found.length, LpReviews };
  });

  // Those who have furthest to go come first.
  query('MyRecruitmentPipeline', (_, { me }) =>
    stages.flatMap((stage) =>
      reportsOf(db, me.Id)
        .filter(({ Id, Status }) => Status === stage && db.find('PosInsurance', { UserId: Id }))
        .map(({ Id, FullName, Mobile, Status }) => ({ Id, FullName, Mobile, Status })),
    ),
  );
}

/** What the advisor workspace knows of goals, earnings and the team. */
export default function workspaceGoals(api: Api) {
  goals(api);
  team(api);
  api.query('MyEarnings', (args, { me }) => earningsOf(api.db, me.Id, spanOf(args)));
}

import { userOf } from '../data/users';
import { addDays, dayMs, dayOf, today } from '../engine/clock';
import { demand, platform, sharePlatform } from '../testing';
import { thisMonth } from './workspaceGoals';

sharePlatform();

const user = (key: string) => userOf(platform.core.db, key);

const ask = <Answer>(key: string, selection: string, Input?: object) =>
  demand<Answer>(key, `${Input ? 'mutation ($Input: Map)' : 'query'} { ${selection} }`, { Input });

type Metric = { MetricKey: string; GroupKey: string; Target: number; Achieved: number; Pct: number };
const progress = (key: string) =>
  ask<{ Status: string; Editable: boolean; Metrics: Metric[] }>(
    key,
    'MyMonthlyProgress { Status Editable Metrics { MetricKey GroupKey Target Achieved Pct } }',
  );
const metric = async (key: string, name: string) =>
  (await progress(key)).Metrics.find(({ MetricKey }) => MetricKey === name)!;
const submit = (key: string, input: object = {}) =>
  ask<{ Id: string }>(key, 'SubmitMonthlyGoals(Input: $Input) { Id }', {
    Month: thisMonth(),
    Targets: [{ MetricKey: 'cust_prospects', Target: 4 }],
    ...input,
  });
const review = (key: string, Id: string, Action: string) =>
  ask(key, 'ReviewMonthlyGoalSet(Input: $Input) { Status }', { Id, Action });
const waiting = async (key: string) =>
  (
    await ask<{ MonthlyGoalSets: { Id: string }[] }>(key, 'MyPendingGoalApprovals { MonthlyGoalSets { Id } }')
  ).MonthlyGoalSets.map(({ Id }) => Id);

test('the partner is past half her income, with groups in all three states; a leader has team goals too', async () => {
  const { Metrics } = await progress('partner');
  const states = Metrics.map(({ GroupKey }) => {
    const group = Metrics.filter((other) => other.GroupKey === GroupKey);
    const mean = group.reduce((sum, { Pct }) => sum + Pct, 0) / group.length;
    return [40, 65].filter((limit) => mean >= limit).length;
  });
  expect(new Set(states).size).toBe(3);
  expect((await metric('partner', 'earn_target')).Pct).toBeGreaterThan(50);
  expect([Metrics.length, (await progress('bl')).Metrics.length]).toEqual([13, 19]);
});

test('a new prospect counts, and a target of 0 gives 0 per cent', async () => {
  const before = await metric('placeholder', 'cust_prospects');
  await ask('placeholder', 'CreateContact(Input: $Input) { Id }', { FullName: 'Uma', Mobile: '9876501234' });
  await submit('placeholder', { Targets: [{ MetricKey: 'cust_prospects', Target: 0 }] });
  expect(await metric('placeholder', 'cust_prospects')).toMatchObject({
    Achieved: before.Achieved + 1,
    Pct: 0,
  });
});

test('a set is rejected, submitted again and approved, by somebody above and only while it waits', async () => {
  const { Id } = await submit('partner');
  for (const key of ['partner', 'newpartner', 'hr']) {
    expect(await waiting(key)).not.toContain(Id);
    await expect(review(key, Id, 'Approve')).rejects.toThrow('ERR_PERMISSION');
  }
  await review('bl', Id, 'Reject');
  await expect(review('bl', Id, 'Approve')).rejects.toThrow('ERR_LOCKED');
  expect(await progress('partner')).toMatchObject({ Status: 'Rejected', Editable: true });
  expect(await submit('partner')).toEqual({ Id });
  expect(await waiting('bl')).toContain(Id);
  await review('bl', Id, 'Approve');
  expect(await progress('partner')).toMatchObject({ Status: 'Approved', Editable: false });
  await expect(submit('partner')).rejects.toThrow('ERR_LOCKED');
});

test('three days without a review lock a set', async () => {
  const { Id } = await submit('newpartner');
  platform.core.db.update('MonthlyGoalSet', Id, {
    SubmittedAt: new Date(Date.now() - 3 * dayMs).toISOString(),
  });
  expect(await progress('newpartner')).toMatchObject({ Status: 'Approved', Editable: false });
  expect(await waiting('bl')).not.toContain(Id);
  await expect(submit('newpartner')).rejects.toThrow('ERR_LOCKED');
});

test.each([
  { Month: '2020-01' },
  { Targets: [{ MetricKey: 'ven_income', Target: 1 }] },
  { Targets: [{ MetricKey: 'lc_life', Target: -1 }] },
])('%j is no commitment of a partner', (input) =>
  expect(submit('placeholder', input)).rejects.toThrow('ERR_INVALID_VALUE'),
);

test('earnings are the credits of both end days, and the review shows the same', async () => {
  const { CreatedAt, Amount } = platform.core.db.where('LifeLedger', { UserId: user('partner').Id })[0]!;
  const day = dayOf(CreatedAt)!;
  const range = (from: string, to: string) => `StartDate: "${from}", EndDate: "${to}"`;
  const earned = (days: string) =>
    ask<{ LifeLoyalty: number; Total: number }>('partner', `MyEarnings(${days}) { LifeLoyalty Total }`);
  // A payout follows five days later.
  for (const to of [day, addDays(day, 6)]) expect((await earned(range(day, to))).LifeLoyalty).toBe(Amount);
  expect((await earned(range(addDays(day, 1), day))).Total).toBe(0);

  const days = range(day, today());
  expect(
    await ask('bl', `MyLpReviews(${days}, Search: "9000000007") { LpReviews { Earned CanDrill } }`),
  ).toEqual({
    LpReviews: [{ Earned: (await earned(days)).Total, CanDrill: true }],
  });
});

test('the review pages a large team and refuses another branch', async () => {
  type Page = { Count: number; LpReviews: unknown[] };
  const page = await ask<Page>('zonalhead', 'MyLpReviews(Skip: 240, Count: 15) { Count LpReviews { Id } }');
  expect([page.Count, page.LpReviews.length]).toEqual([250, 10]);
  await expect(ask('partner', `MyLpReviews(UserId: "${user('bl').Id}") { Count }`)).rejects.toThrow(
    'ERR_PERMISSION',
  );
});

test('the pipeline has recruits in all four stages, and nobody who is blocked', async () => {
  const recruits = await ask<{ Status: string }[]>('bl', 'MyRecruitmentPipeline { Status }');
  expect([...new Set(recruits.map(({ Status }) => Status))]).toEqual(['Kyc', 'Course', 'Quiz', 'Active']);
});

import { firstQuiz, getPer, isLocked, isUnder, shortDuration } from './progress';
import { scoreOf } from './result/score';

test.each([
  [0, 0, 0],
  [5, 0, 100],
  [150, 100, 100],
  [1, 3, 33],
  [1, 200, 1],
  [5, null, 0],
])('%s of %s is %s percent', (part, whole, percent) => expect(getPer(part, whole)).toBe(percent));

test.each([
  [3725, '1h 2m 5s'],
  [3600, '1h'],
  [90, '1m 30s'],
  [null, '0s'],
])('%s seconds read %s', (seconds, text) => expect(shortDuration(seconds)).toBe(text));

test.each([
  ['Motor', 'Kyc', false, true],
  ['POSP Certification Training', 'Kyc', false, false],
  ['Motor', 'Active', false, false],
  ['Motor', 'Kyc', true, false],
  ['Motor', 'Kyc', null, false],
])('%s at the stage %s with OtherPos %s is locked: %s', (name, Status, OtherPos, locked) =>
  expect(isLocked(name, { Status, PosInsurance: { OtherPos } })).toBe(locked),
);

test.each([
  [undefined, ['All']],
  [30, ['All', 'In progress']],
  [60, ['All', 'Completed']],
  [61, ['All', 'Completed']],
])('a minute’s course with %s seconds done is under %j', (CompletedMins, filters) => {
  const course = { NoOfMins: 60, CourseAttempt: { CompletedMins } };
  expect(
    (['All', 'Latest', 'In progress', 'Completed'] as const).filter((one) => isUnder(one, course)),
  ).toEqual(filters);
});

test('a quiz that is listed twice has the values of its last row', () => {
  expect(
    firstQuiz([
      { Id: 'a', at: 1 },
      { Id: 'b', at: 2 },
      { Id: 'a', at: 3 },
      { Id: 'b', at: 4 },
    ])?.at,
  ).toBe(3);
});

test.each([
  [66.67, 15, { percent: 66, correct: 10, incorrect: 5 }],
  [50, 5, { percent: 50, correct: 3, incorrect: 2 }],
])('%s percent of %s questions', (Percentage, TotalQuestions, score) =>
  expect(scoreOf({ Percentage, TotalQuestions })).toEqual(score),
);

import { ZERO_ID } from '@/utils/string';

import type { Reason } from '../documents';
import { horizonLabel } from '../figures';
import { basketNamed, resultOf } from './dna';
import { deriveFromAnswers, evalCompute, initialAnswers } from './evaluator';
import { advance, customerOf, isDobMissing, openWizard, targetOf } from './goal';
import { amountNeeded, futureValue, PROJECTION_TYPES } from './projections';

const answers = { a: 1, b: 3, x: '5' };
const valueOf = (formula: string) => evalCompute({ computes: 'n', formula }, answers);

test.each([
  ['a + b * 2', 7],
  ['(a + b) * 2', 8],
  ['8 - 3 - 2', 3],
  ['8 / 4 / 2', 1],
  ['1.5 * b', 4.5],
  [' a', 1],
])('%s is %d', (formula, value) => expect(valueOf(formula)).toBe(value));

test.each([
  'a / 0',
  '1 / (a / (b - b))',
  '-a',
  'a b',
  'a +',
  '(a',
  'a)',
  'a ',
  '.5',
  '2c',
  'x * 2',
  'A + b',
  '',
  'a; b',
  'constructor',
])('"%s" gives none', (formula) => expect(valueOf(formula)).toBeUndefined());

test('a failing multiply tries no later rule, and leaves an earlier value standing', () => {
  const questions = [
    { computes: 'n', sameAs: 'b' },
    { computes: 'n', key: 'x', multiply: 2, formula: '9' },
    { computes: 'm', key: 'b', multiply: 12 },
  ];
  expect(deriveFromAnswers(questions, answers)).toEqual({ n: 3, m: 36 });
});

test('first answers follow the ages, the date of birth before all', () => {
  const questions = [
    { key: 'Years', default: 5 },
    { key: 'n', computes: 'horizonMonths' },
    { key: 'yearsOld', sourceDob: 'customer.Dob', default: '7' },
    { key: 'kind', default: 'own' },
  ];
  expect(initialAnswers(questions, 10, 40)).toEqual({ Years: 10, n: 120, yearsOld: 40, kind: 0 });
  expect(initialAnswers(questions)).toEqual({ Years: 5, n: 0, yearsOld: 7, kind: 0 });
});

test('the zero date is no date of birth', () => {
  const today = new Date(2026, 5, 15);
  expect([null, '0001-01-01T00:00:00Z', '1926-01-01'].map((DoB) => isDobMissing(DoB, today))).toEqual([
    true,
    true,
    false,
  ]);
});

test.each([
  [futureValue, 100, 'Lumpsum', 60, [147, 176, 201, 229]],
  [futureValue, 10, 'Sip', 60, [734, 811, 873, 940]],
  [amountNeeded, 1000, 'Sip', 60, [14, 12, 11, 11]],
  [amountNeeded, 1000, 'Sip', 0, [0, 0, 0, 0]],
] as const)('%p of %d as %s over %d months', (project, amount, mode, horizonMonths, expected) => {
  expect(
    PROJECTION_TYPES.map(({ returnPct }) => Math.round(project(amount, { mode, horizonMonths }, returnPct))),
  ).toEqual(expected);
});

test('horizons round half a year up', () => {
  expect([11, 12, 18, 30].map(horizonLabel)).toEqual(['11 mo', '1 yr', '2 yr', '3 yr']);
});

test.each([
  [20, 12, 'Conservative'],
  [22, 12, 'Balanced'],
  [14, 6, 'Balanced'],
  [21, 7, 'Growth'],
  [48, 12, 'Growth'],
  [50, 12, 'Wealth Creation'],
])('%d points of %d answers point to %s', (total, count, basket) => {
  expect(resultOf([total, ...Array<number>(count - 1).fill(0)]).profile.basket).toBe(basket);
});

test('a stored profile name stands for its basket', () => {
  expect(['Lumora Grow', 'Balanced', ''].map(basketNamed)).toEqual(['Growth', 'Balanced', null]);
});

describe('the wizard', () => {
  const after = (...actions: Parameters<typeof advance>[1][]) =>
    actions.reduce(advance, openWizard({ Id: 'c' }));
  const reason = (Name: string) => ({ Id: Name, Name, DefaultHorizonMonths: 12, Questions: {} }) as Reason;

  test('passes over a reason without questions both ways, and stops at its ends', () => {
    const chosen = { reason: reason('Car') };
    expect(after(chosen, 'next').step).toBe(4);
    expect(after(chosen, 'next', 'back').step).toBe(2);
    expect(after(chosen, 'next', 'next', 'next', 'next').step).toBe(6);
    expect(after('back', 'back').step).toBe(1);
  });

  test.each(['', ZERO_ID])('opened with the contact "%s", begins with the choice of one', (Id) => {
    expect(openWizard({ Id, Name: 'Asha' })).toEqual(openWizard());
  });

  test('makes an emergency fund a SIP towards months of salary, at 12 %', () => {
    const { goal } = after({ reason: reason('My Emergency'), salary: 100 }, 'next');
    expect(goal).toMatchObject({ mode: 'Sip', targetAmount: 600, amount: 47, expectedReturnPct: 12 });
  });

  test('keeps a plan while its customer is corrected, and begins anew with another one', () => {
    const [salary, one, other] = [100, customerOf({ Id: 'c' }), customerOf({ Id: 'd' })];
    expect(after({ salary }, { customer: one }).goal).toMatchObject({ salary, customer: one });
    expect(after({ salary }, { customer: other }).goal).toEqual({ ...openWizard().goal, customer: other });
  });

  test('plans a goal alike, whatever was planned before', () => {
    const car = [{ reason: reason('Car') }, 'next', { mode: 'Sip', amount: 5000 }] as const;
    const [emergency, salary] = [reason('Emergency'), 80_000];
    const { goal } = after({ salary }, ...car);
    expect(after({ reason: emergency, salary }, 'next', { horizonMonths: 30 }, 'back', ...car).goal).toEqual(
      goal,
    );
    expect(targetOf(goal)).toBe(63_832);
  });

  test('keeps a period that was chosen when it is passed again', () => {
    const { goal } = after({ reason: reason('Car') }, 'next', { horizonMonths: 30 }, 'back', 'next');
    expect(goal.horizonMonths).toBe(30);
  });

  test('keeps the amount that a target needs when the investment is typed again', () => {
    const target = { inputMode: 'target', targetAmount: 1000, horizonMonths: 60 } as const;
    expect(after({ reason: reason('Car') }, 'next', target, { inputMode: 'invest' }).goal.amount).toBe(567);
  });
});

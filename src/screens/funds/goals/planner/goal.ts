import { toDateStr } from '@/utils/dates';
import { isIdNull } from '@/utils/string';

import type { Lumora, Reason } from '../documents';
import type { Answers, Question } from './evaluator';
import { amountNeeded, futureValue, type Mode } from './projections';

/** `Id` is the contact's; `Dob` is "YYYY-MM-DD" or empty. */
export type Customer = Record<'Id' | 'Name' | 'Mobile' | 'Pan' | 'Dob', string>;
export type PresetContact = { [Field in keyof Customer]?: string | null };

export type Goal = {
  customer: Customer;
  reason?: Reason;
  /** Typed for a wealth goal. */
  ages: { current: string; target: string };
  /** To the reason's questions, where one was chosen. */
  answers: Answers;
  horizonMonths: number;
  expectedReturnPct: number;
  /** Once, or every month; never the corpus. */
  amount: number;
  mode: Mode;
  dnaBasketName: string | null;
  inputMode: 'invest' | 'target';
  targetAmount: number;
  salary: number;
  emergencyMonths: number;
  /** As it was saved last. */
  saved?: Lumora;
};

export type Wizard = { goal: Goal; step: number };
export type StepProps = Wizard & {
  update: (changes: Partial<Goal>) => void;
  next: () => void;
  back: () => void;
};

const [REASON, QUESTIONS, TARGET, LAST] = [2, 3, 4, 6];

/** What is planned for one reason. */
const newPlan = {
  ages: { current: '', target: '' },
  answers: {},
  horizonMonths: 60,
  amount: 0,
  mode: 'Lumpsum',
  inputMode: 'invest',
  targetAmount: 0,
  emergencyMonths: 6,
} as const;

export const customerOf = ({ Id, Name, Mobile, Pan, Dob }: PresetContact = {}): Customer => ({
  Id: Id ?? '',
  Name: Name ?? '',
  Mobile: Mobile ?? '',
  Pan: Pan ?? '',
  Dob: isDobMissing(Dob) ? '' : toDateStr(Dob),
});

export const isEmergency = (reason?: Reason): boolean => /emergency/i.test(reason?.Name ?? '');
export const isWealth = (reason?: Reason): boolean => /wealth/i.test(reason?.Name ?? '');

export function questionsOf(reason?: Reason): Question[] {
  const items = (reason?.Questions as { items?: unknown } | null | undefined)?.items;
  return Array.isArray(items) ? (items as Question[]).filter(Boolean) : [];
}

/** The questions and the target share a number. */
export const shownNumber = (step: number): number => (step < TARGET ? step : step - 1);

export const openWizard = (preset?: PresetContact): Wizard => ({
  step: isIdNull(preset?.Id) ? 1 : REASON,
  goal: {
    ...newPlan,
    customer: customerOf(isIdNull(preset?.Id) ? {} : preset),
    expectedReturnPct: 12,
    dnaBasketName: null,
    salary: 0,
  },
});

/** What follows from the entries of the target step. */
function settled(entered: Goal): Goal {
  const goal = { ...entered };
  if (isEmergency(goal.reason)) {
    goal.mode = 'Sip';
    goal.inputMode = 'target';
    goal.targetAmount = goal.salary * goal.emergencyMonths;
  }
  if (goal.inputMode === 'target')
    goal.amount = Math.round(amountNeeded(goal.targetAmount, goal, goal.expectedReturnPct));
  return goal;
}

/** What the plan is to reach: what its investment may grow to, where no target was given. */
export const targetOf = (goal: Goal): number =>
  goal.inputMode === 'target'
    ? goal.targetAmount
    : Math.round(futureValue(goal.amount, goal, goal.expectedReturnPct));

/** What is left of a goal that gets another customer or reason: what was planned says nothing of these. */
function begunAnew(goal: Goal, { customer, reason }: Partial<Goal>): Goal {
  if (customer && customer.Id !== goal.customer.Id) return openWizard().goal;
  if (!reason || reason.Id === goal.reason?.Id) return goal;
  return { ...goal, ...newPlan, horizonMonths: reason.DefaultHorizonMonths || newPlan.horizonMonths };
}

export type Action = 'next' | 'back' | Partial<Goal>;

function moved({ goal, step }: Wizard, action: Action): Wizard {
  if (typeof action === 'object') return { step, goal: { ...begunAnew(goal, action), ...action } };
  const by = action === 'next' ? 1 : -1;
  const isPassedOver = step + by === QUESTIONS && !questionsOf(goal.reason).length;
  return { goal, step: Math.max(1, Math.min(LAST, step + (isPassedOver ? 2 * by : by))) };
}

export function advance(wizard: Wizard, action: Action): Wizard {
  const { goal, step } = moved(wizard, action);
  return { step, goal: step === TARGET ? settled(goal) : goal };
}

/** The server's zero date is missing too. */
export const isDobMissing = (DoB: string | null | undefined, today = new Date()): boolean =>
  !(today.getFullYear() - Number(DoB?.slice(0, 4)) <= 100);

import type { Lumora, Reason } from '../documents';
import type { Question } from './evaluator';
import { amountNeeded, type Mode } from './projections';

/** `Id` is the contact's; `Dob` is "YYYY-MM-DD" or empty. */
export type Customer = Record<'Id' | 'Name' | 'Mobile' | 'Pan' | 'Dob', string>;
export type PresetContact = { [Field in keyof Customer]?: string | null };

export type Goal = {
  customer: Customer;
  reason?: Reason;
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
const RETURN_PCT = 12;

export const customerOf = ({ Id, Name, Mobile, Pan, Dob }: PresetContact = {}): Customer => ({
  Id: Id ?? '',
  Name: Name ?? '',
  Mobile: Mobile ?? '',
  Pan: Pan ?? '',
  Dob: Dob ?? '',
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
  step: preset?.Id ? REASON : 1,
  goal: {
    customer: customerOf(preset?.Id ? preset : {}),
    horizonMonths: 60,
    expectedReturnPct: RETURN_PCT,
    amount: 0,
    mode: 'Lumpsum',
    dnaBasketName: null,
    inputMode: 'invest',
    targetAmount: 0,
    salary: 0,
    emergencyMonths: 6,
  },
});

/** What follows from the entries of the target step. */
function settled(entered: Goal): Goal {
  const goal = { ...entered, expectedReturnPct: RETURN_PCT };
  if (isEmergency(goal.reason)) {
    goal.mode = 'Sip';
    goal.inputMode = 'target';
    goal.targetAmount = goal.salary * goal.emergencyMonths;
  }
  if (goal.inputMode === 'target')
    goal.amount = Math.round(amountNeeded(goal.targetAmount, goal, RETURN_PCT));
  return goal;
}

export type Action = 'next' | 'back' | Partial<Goal>;

function moved({ goal, step }: Wizard, action: Action): Wizard {
  if (typeof action === 'object') {
    // What was planned for one customer says nothing of another.
    const isOther = action.customer && action.customer.Id !== goal.customer.Id;
    return { step, goal: { ...(isOther ? openWizard().goal : goal), ...action } };
  }
  const to = Math.max(1, Math.min(LAST, step + (action === 'next' ? 1 : -1)));
  if (to !== QUESTIONS || questionsOf(goal.reason).length) return { goal, step: to };
  if (action === 'back') return { goal, step: REASON };
  const horizonMonths = goal.reason?.DefaultHorizonMonths || goal.horizonMonths;
  return { goal: { ...goal, horizonMonths }, step: TARGET };
}

export function advance(wizard: Wizard, action: Action): Wizard {
  const { goal, step } = moved(wizard, action);
  return { step, goal: step === TARGET ? settled(goal) : goal };
}

/** The server's zero date is missing too. */
export const isDobMissing = (DoB: string | null | undefined, today = new Date()): boolean =>
  !DoB || today.getFullYear() - Number(DoB.slice(0, 4)) > 100;

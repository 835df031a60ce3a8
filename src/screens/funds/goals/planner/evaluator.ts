/** A reason's questions come from the server as data. Their formulas are read here, never run. */

export type Question = {
  key?: string;
  label?: string;
  type?: string;
  options?: { label?: string; value: number | string }[];
  min?: number;
  max?: number;
  step?: number;
  suffix?: string;
  default?: unknown;
  sourceDob?: string;
  /** The name of the value that it yields, by `multiply`, `sameAs` or `formula`. */
  computes?: string;
  multiply?: number;
  sameAs?: string;
  formula?: string;
};
export type Answers = Record<string, number | string>;

const finite = (value: unknown) => (typeof value === 'number' && Number.isFinite(value) ? value : undefined);

type Operator = { rank: number; apply: (left: number, right: number) => number };

const operators = new Map<string | undefined, Operator>([
  ['+', { rank: 1, apply: (left, right) => left + right }],
  ['-', { rank: 1, apply: (left, right) => left - right }],
  ['*', { rank: 2, apply: (left, right) => left * right }],
  ['/', { rank: 2, apply: (left, right) => (right === 0 ? Number.NaN : left / right) }],
]);

function postfixOf(formula: string, answers: Answers): (number | Operator)[] | undefined {
  const tokens = formula.match(/\s*(\d+(\.\d+)?|[A-Za-z_]\w*|[-+*/()])/g) ?? [];
  if (tokens.join('') !== formula) return undefined;

  const output: (number | Operator)[] = [];
  const waiting: string[] = [];
  const release = (rank: number) => {
    for (let top; (top = operators.get(waiting.at(-1))) && top.rank >= rank; waiting.pop()) output.push(top);
  };
  for (const token of tokens.map((text) => text.trim())) {
    const operator = operators.get(token);
    if (operator || token === '(') {
      if (operator) release(operator.rank);
      waiting.push(token);
    } else if (token === ')') {
      release(0);
      if (!waiting.pop()) return undefined;
    } else {
      const value = finite(/^\d/.test(token) ? Number(token) : answers[token]);
      if (value === undefined) return undefined;
      output.push(value);
    }
  }
  release(0);
  return waiting.length ? undefined : output;
}

function safeArith(formula: string, answers: Answers): number | undefined {
  const stack: number[] = [];
  for (const item of postfixOf(formula, answers) ?? []) {
    if (typeof item === 'number') stack.push(item);
    else {
      const [right, left] = [stack.pop(), stack.pop()];
      if (left === undefined || right === undefined) return undefined;
      stack.push(item.apply(left, right));
    }
  }
  return stack.length === 1 ? finite(stack[0]) : undefined;
}

export function evalCompute(question: Question | null | undefined, answers: Answers): number | undefined {
  if (!question?.computes) return undefined;
  const { key = '', multiply, sameAs, formula } = question;
  if (typeof multiply === 'number') return finite((finite(answers[key]) ?? Number.NaN) * multiply);
  if (typeof sameAs === 'string') return finite(answers[sameAs]);
  return typeof formula === 'string' ? safeArith(formula, answers) : undefined;
}

export const deriveFromAnswers = (
  questions: readonly Question[] | undefined,
  answers: Answers,
): Record<string, number> =>
  Object.fromEntries(
    (questions ?? []).flatMap((question) => {
      const value = evalCompute(question, answers);
      return question.computes && value !== undefined ? [[question.computes, value]] : [];
    }),
  );

/** `years` lie between the two ages of a wealth goal; `age` is the customer's by date of birth. */
export function initialAnswers(questions: readonly Question[], years?: number, age?: number): Answers {
  return Object.fromEntries(
    questions.map(({ key = '', computes, sourceDob, default: start }) => {
      if (sourceDob === 'customer.Dob' && age !== undefined) return [key, age];
      if (years && /year/i.test(key)) return [key, years];
      if (years && (computes === 'horizonMonths' || /horizon/i.test(key))) return [key, years * 12];
      return [key, Number(start) || 0];
    }),
  );
}

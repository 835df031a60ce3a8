import { operators, type Operator } from './compare';
import { refuse } from './refusal';

export type Test<Row> = (row: Row) => boolean;
type Compare<Row> = (column: string, operator: Operator, value: string) => Test<Row>;

/** Of a moment, whole seconds are read. */
const hasFraction = /T\d\d:\d\d:\d\d\.\d/;

const isOperator = (text: string): text is Operator => (operators as readonly string[]).includes(text);

/**
 * Reads the flat list of a `Filters` record: comparisons, "and", "or" and brackets. As in SQL, "and" binds
 * tighter; a missing connector means "and"; an empty pair of brackets says nothing.
 */
export function readConditions<Row>(
  entries: readonly unknown[],
  compare: Compare<Row>,
): Test<Row> | undefined {
  let at = 0;
  const peek = () => entries[at];
  const word = (text: string) => {
    const entry = peek();
    return typeof entry === 'string' && entry.trim().toLowerCase() === text;
  };
  const invalid = (): never =>
    refuse('ERR_INVALID_FILTERS', `The list cannot be filtered in this way (condition ${at + 1})`);

  function comparison(): Test<Row> {
    const entry = peek();
    if (typeof entry !== 'string') return invalid();
    if (entries[at + 1] === 'anyof' && !entry.includes(',')) {
      const values = entries[at + 2];
      if (typeof values !== 'string') return invalid();
      at += 3;
      return compare(entry.trim(), 'anyof', values);
    }
    const first = entry.indexOf(',');
    // "Column,!=" needs no value: it asks for rows that have one.
    const second = (entry.endsWith(',!=') ? `${entry},` : entry).indexOf(',', first + 1);
    const operator = entry
      .slice(first + 1, second)
      .trim()
      .toLowerCase();
    const value = entry.slice(second + 1);
    if (first < 1 || second < 0 || !isOperator(operator) || hasFraction.test(value)) return invalid();
    at += 1;
    return compare(entry.slice(0, first).trim(), operator, value);
  }

  function group(): Test<Row> | undefined {
    if (!word('(')) return comparison();
    at += 1;
    const inner = either();
    if (!word(')')) return invalid();
    at += 1;
    return inner;
  }

  function both(): Test<Row> | undefined {
    const tests: Test<Row>[] = [];
    while (at < entries.length && !word('or') && !word(')')) {
      if (word('and')) at += 1;
      else {
        const test = group();
        if (test) tests.push(test);
      }
    }
    return tests.length ? (row) => tests.every((test) => test(row)) : undefined;
  }

  function either(): Test<Row> | undefined {
    const tests = [both()];
    while (word('or')) {
      at += 1;
      tests.push(both());
    }
    const said = tests.filter((test) => test !== undefined);
    return said.length ? (row) => said.some((test) => test(row)) : undefined;
  }

  const test = either();
  return at < entries.length ? invalid() : test;
}

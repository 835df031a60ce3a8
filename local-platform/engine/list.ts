import { isDay, momentOf } from './clock';
import { matches } from './compare';
import { readConditions, type Test } from './conditions';
import type { Model } from './model';
import type { Row } from './records';
import { refuse } from './refusal';
import type { Call } from './rules';
import { asInput, asList, asText, isInput, noRecord, type Input } from './values';

const names = (value: unknown) =>
  asList(value).filter((name): name is string => typeof name === 'string' && name !== '');
const count = (value: unknown, otherwise: number) => {
  const number = Number(value ?? Number.NaN);
  return Number.isFinite(number) && number >= 0 ? Math.floor(number) : otherwise;
};

const collator = new Intl.Collator('en-IN', { sensitivity: 'base' });

const compareValues = (left: unknown, right: unknown): number => {
  if (typeof left === 'number' && typeof right === 'number') return left - right;
  return collator.compare(String(left), String(right));
};

/** Everything a `Filters` record asks of a list of one type. `Count` is the number of rows before paging. */
export class Lister {
  constructor(
    readonly model: Model,
    readonly type: string,
    readonly call: Call,
  ) {}

  run(rows: readonly Row[], filters: unknown): { count: number; rows: Row[] } {
    const asked = asInput(filters);
    const members = asList(asked.UnionAll);
    let found = members.length ? [this.#union(rows, members)] : this.#matching(rows, asked);
    const groups = asList(asInput(asked.GroupBy).Groups).map(asInput);
    if (groups.length) found = this.#grouped(found, groups);
    found = this.#sorted(this.#distinct(found, names(asked.Distinct)), asList(asked.Sort));
    const page = asInput(asked.Pagination);
    const skip = count(page.Skip, 0);
    const limit = Math.min(count(page.Count, Infinity), count(asked.Limit, Infinity));
    return { count: found.length, rows: found.slice(skip, skip + limit) };
  }

  #read(column: string) {
    const { read, ...about } = this.model.path(this.type, column);
    return { ...about, read: (row: Row) => read(row, this.call) };
  }

  #matching(rows: readonly Row[], asked: Input): Row[] {
    const tests: Test<Row>[] = [];
    const conditions = readConditions<Row>(asList(asked.Conditions), (column, operator, value) => {
      const day = /^date\((.+)\)$/i.exec(column);
      const { read, scalar, last } = this.#read(day?.[1] ?? column);
      const options = { byDay: Boolean(day), boolean: scalar === 'Boolean', ignoreCase: last === 'Role' };
      // The call screens end a range of changes with the day after it, and mean that day's first moment.
      const endsAtMidnight = column === 'UpdatedAt' && operator === '<=' && isDay(value);
      const bound = endsAtMidnight ? momentOf(value) : value;
      return (row) => matches(read(row), operator, bound, options);
    });
    if (conditions) tests.push(conditions);
    for (const list of asList(asked.Ins).map(asInput)) {
      const { read } = this.#read(asText(list.ColumnName));
      const allowed = new Set(names(list.Strings));
      tests.push((row) => asList(read(row)).some((value) => allowed.has(String(value))));
    }
    if (isInput(asked.Hierarchy)) tests.push(this.#under(asked.Hierarchy));
    return tests.length ? rows.filter((row) => tests.every((test) => test(row))) : [...rows];
  }

  /** Whose place in the tree counts is the session's to say: the names in the record are not read. */
  #under(hierarchy: Input): Test<Row> {
    if (hierarchy.QType !== 'Under') return refuse('ERR_INVALID_FILTERS');
    const readers = names(hierarchy.Fields).map((column) => this.#read(column).read);
    return (row) =>
      !readers.length || readers.some((read) => asList(read(row)).some((id) => this.call.isMine(id)));
  }

  /** One row for each value. It stands for several records, and so has the identifier of none. */
  #distinct(rows: Row[], columns: string[]): Row[] {
    if (!columns.length) return rows;
    const readers = columns.map((column) => this.#read(column).read);
    const seen = new Set<string>();
    const first = rows.filter((row) => {
      const key = JSON.stringify(readers.map((read) => read(row) ?? null));
      return !seen.has(key) && seen.add(key);
    });
    return first.map((row) => ({ ...row, Id: noRecord }));
  }

  #sorted(rows: Row[], sorts: unknown[]): Row[] {
    const keys = sorts.map(asInput).filter((sort) => sort.Field);
    if (!keys.length) return rows;
    const readers = keys.map((sort) => ({
      read: this.#read(asText(sort.Field)).read,
      direction: asText(sort.Order).toLowerCase() === 'desc' ? -1 : 1,
    }));
    const keyed = rows.map((row) => ({ row, values: readers.map(({ read }) => read(row)) }));
    keyed.sort((left, right) => {
      for (const [index, { direction }] of readers.entries()) {
        const [a, b] = [left.values[index] ?? null, right.values[index] ?? null];
        // Rows without a value come last, whichever way the rest runs.
        if (a === null || b === null) {
          if (a !== b) return a === null ? 1 : -1;
          continue;
        }
        const order = compareValues(a, b);
        if (order) return order * direction;
      }
      return 0;
    });
    return keyed.map(({ row }) => row);
  }

  /** One row a group, with the columns that were asked for, every aggregate under its name, and no `Id`. */
  #grouped(rows: Row[], groups: Input[]): Row[] {
    const columns = groups.filter((group) => !group.SkipGroup).flatMap((group) => names(group.Cols));
    const readers = columns.map((column) => this.#read(column).read);
    const buckets = new Map<string, Row[]>();
    // Totals over everything are one row even when nothing matches.
    if (!columns.length) buckets.set('[]', []);
    for (const row of rows) {
      const key = JSON.stringify(readers.map((read) => read(row) ?? null));
      const bucket = buckets.get(key);
      if (bucket) bucket.push(row);
      else buckets.set(key, [row]);
    }
    const shown = new Set(groups.flatMap((group) => names(group.SelCols)));
    return [...buckets.values()].map((bucket) => {
      const first = bucket[0];
      const result: Input = { Id: null };
      for (const column of first ? [...shown] : [])
        this.#place(result, column, this.#read(column).read(first as Row));
      for (const group of groups) result[asText(group.RetCol)] = this.#aggregate(bucket, group);
      return result as Row;
    });
  }

  /** Puts a column back where a selection looks for it: "Company.Name" inside `Company`. */
  #place(row: Input, column: string, value: unknown) {
    const steps = column.split('.');
    if (steps.length > 1 && steps[0] === this.type) steps.shift();
    const [field = '', ...rest] = steps;
    if (!rest.length) row[field] = value ?? null;
    // A group by `CompanyId` has the whole company already.
    else if (!(`${field}Id` in row)) row[field] = { ...asInput(row[field]), [rest.join('.')]: value ?? null };
  }

  #aggregate(rows: Row[], group: Input): number {
    const column = names(group.Cols)[0];
    if (!column) return rows.length;
    const { read } = this.#read(column);
    if (group.Aggregate === 'Sum') return rows.reduce((sum, row) => sum + (Number(read(row)) || 0), 0);
    return group.SkipGroup ? rows.filter((row) => (read(row) ?? null) !== null).length : rows.length;
  }

  /** Several counters in one call: one row with the total of each member under its name. */
  #union(rows: readonly Row[], members: unknown[]): Row {
    const result: Input = { Id: null };
    for (const member of members.map(asInput)) {
      const matching = this.#matching(rows, member);
      for (const group of asList(asInput(member.GroupBy).Groups).map(asInput)) {
        result[asText(group.RetCol)] = this.#aggregate(matching, group);
      }
    }
    return result as Row;
  }
}

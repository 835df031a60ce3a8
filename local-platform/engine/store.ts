import { randomUUID } from 'node:crypto';

import type { Draft, Rec, Row, TypeName } from './records';

/** The records of the platform, in memory. Records are read only: change them with `update`. */
export interface Db {
  all<T extends TypeName>(type: T): Rec<T>[];
  get<T extends TypeName>(type: T, id: unknown): Rec<T> | undefined;
  /** The first record with these values. */
  find<T extends TypeName>(type: T, match: Draft<T>): Rec<T> | undefined;
  where<T extends TypeName>(type: T, match: Draft<T>): Rec<T>[];
  insert<T extends TypeName>(type: T, values: Draft<T>): Rec<T>;
  update<T extends TypeName>(type: T, id: string, changes: Draft<T>): Rec<T>;
  remove(type: TypeName, id: string): void;
}

function enter(index: Map<unknown, Row[]>, value: unknown, row: Row) {
  const rows = index.get(value);
  if (rows) rows.push(row);
  else index.set(value, [row]);
}

/** The same for the engine, which knows types by name only. */
export class Store {
  /** Replaced while records are generated, so that they have the same identifiers after each start. */
  newId: () => string = () => randomUUID();
  now: () => string = () => new Date().toISOString();
  #tables = new Map<string, Map<string, Row>>();
  /** Records by the value of a column, made on first use. An insert adds to them; other writes drop those they touch. */
  #indexes = new Map<string, Map<string, Map<unknown, Row[]>>>();

  /** Begins with a copy of another one's records. */
  constructor(other?: Store) {
    if (!other) return;
    for (const [type, table] of other.#tables)
      this.#tables.set(type, new Map(Array.from(table, ([id, row]) => [id, { ...row }])));
  }

  /** How to take back the writes of the task under way. */
  #undo: (() => void)[] | undefined;

  /** Runs a task whose writes all hold, or none when it throws. */
  atomic<Result>(task: () => Result): Result {
    if (this.#undo) return task();
    const undo: (() => void)[] = (this.#undo = []);
    try {
      return task();
    } catch (error) {
      for (const step of undo.toReversed()) step();
      throw error;
    } finally {
      this.#undo = undefined;
    }
  }

  #table(type: string) {
    const table = this.#tables.get(type) ?? new Map<string, Row>();
    this.#tables.set(type, table);
    return table;
  }

  all(type: string): Row[] {
    return [...this.#table(type).values()];
  }

  get(type: string, id: unknown): Row | undefined {
    return typeof id === 'string' ? this.#table(type).get(id) : undefined;
  }

  where(type: string, match: Record<string, unknown>): Row[] {
    const [first, ...others] = Object.entries(match);
    if (!first) return this.all(type);
    const rows = this.#index(type, first[0]).get(first[1]) ?? [];
    return others.length
      ? rows.filter((row) => others.every(([column, value]) => row[column] === value))
      : [...rows];
  }

  find(type: string, match: Record<string, unknown>): Row | undefined {
    return this.where(type, match)[0];
  }

  insert(type: string, values: Record<string, unknown>): Row {
    const now = this.now();
    const row: Row = { CreatedAt: now, UpdatedAt: now, ...values, Id: (values.Id as string) || this.newId() };
    if (this.#table(type).has(row.Id)) throw new Error(`Two records of ${type} have the Id ${row.Id}`);
    this.#table(type).set(row.Id, row);
    for (const [column, index] of this.#indexes.get(type) ?? []) enter(index, row[column], row);
    this.#undo?.push(() => this.remove(type, row.Id));
    return row;
  }

  update(type: string, id: string, changes: Record<string, unknown>): Row {
    const row = this.#table(type).get(id);
    if (!row) throw new Error(`No ${type} has the Id ${id}`);
    const before = { ...row };
    this.#undo?.push(() => {
      for (const column of Object.keys(row)) delete row[column];
      Object.assign(row, before);
      this.#indexes.delete(type);
    });
    Object.assign(row, { UpdatedAt: this.now() }, changes, { Id: id });
    for (const column of ['UpdatedAt', ...Object.keys(changes)]) this.#indexes.get(type)?.delete(column);
    return row;
  }

  remove(type: string, id: string): void {
    const row = this.#table(type).get(id);
    if (!row) return;
    this.#table(type).delete(id);
    this.#indexes.delete(type);
    this.#undo?.push(() => {
      this.#table(type).set(id, row);
      this.#indexes.delete(type);
    });
  }

  #index(type: string, column: string) {
    const columns = this.#indexes.get(type) ?? new Map<string, Map<unknown, Row[]>>();
    this.#indexes.set(type, columns);
    let index = columns.get(column);
    if (!index) {
      index = new Map();
      for (const row of this.#table(type).values()) enter(index, row[column], row);
      columns.set(column, index);
    }
    return index;
  }
}

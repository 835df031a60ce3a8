import {
  getNamedType,
  getNullableType,
  isListType,
  isObjectType,
  isScalarType,
  type GraphQLObjectType,
  type GraphQLSchema,
} from 'graphql';

import type { Row } from './records';
import { refuse } from './refusal';
import type { Arguments, Call, RecordRules } from './rules';
import type { Store } from './store';

/**
 * How a field of the schema is stored:
 * - a column holds its value, which may be a whole embedded record;
 * - "to" follows `OwnerId` to the user `Owner`;
 * - "back" finds the records whose `UserId` is this user's `Id`: all of them for a list, else the newest.
 */
export type Field =
  | { kind: 'column'; name: string; scalar?: string; list: boolean }
  | { kind: 'to'; name: string; type: string; column: string; list: false }
  | { kind: 'back'; name: string; type: string; column: string; list: boolean };

interface Path {
  read: (row: Row, call: Call) => unknown;
  scalar?: string;
  last: string;
}

/** What the schema says about records, and how to read them by it. */
export class Model {
  #fields = new Map<string, Map<string, Field>>();
  #ownerPaths = new Map<string, Path>();

  constructor(
    readonly schema: GraphQLSchema,
    readonly store: Store,
    readonly rulesOf: (type: string) => RecordRules,
  ) {}

  fieldsOf(type: string): Map<string, Field> {
    const known = this.#fields.get(type);
    if (known) return known;
    const object = this.schema.getType(type);
    const fields = new Map<string, Field>();
    this.#fields.set(type, fields);
    if (!isObjectType(object)) return fields;
    for (const name of Object.keys(object.getFields())) fields.set(name, this.#field(object, name));
    for (const field of fields.values()) {
      // `OwnerId` can be stored and filtered by even where no document ever selects it.
      if (field.kind === 'to' && !fields.has(field.column)) {
        fields.set(field.column, { kind: 'column', name: field.column, scalar: 'Id', list: false });
      }
      // A column `LeadId` leads to the lead also where the schema shows none.
      const other = field.kind === 'column' && field.scalar === 'Id' && /^(\w+)Id$/.exec(field.name)?.[1];
      if (other && !fields.has(other) && isObjectType(this.schema.getType(other))) {
        fields.set(other, { kind: 'to', name: other, type: other, column: field.name, list: false });
      }
    }
    return fields;
  }

  #field(parent: GraphQLObjectType, name: string): Field {
    const schemaType = parent.getFields()[name]?.type;
    const named = schemaType && getNamedType(schemaType);
    const list = schemaType ? isListType(getNullableType(schemaType)) : false;
    if (!isObjectType(named)) {
      return { kind: 'column', name, list, scalar: isScalarType(named) ? named.name : undefined };
    }
    const columns = named.getFields();
    if (!list && `${name}Id` in parent.getFields()) {
      return { kind: 'to', name, type: named.name, column: `${name}Id`, list };
    }
    if (`${parent.name}Id` in columns) {
      return { kind: 'back', name, type: named.name, column: `${parent.name}Id`, list };
    }
    if (!list && 'Id' in columns) return { kind: 'to', name, type: named.name, column: `${name}Id`, list };
    return { kind: 'column', name, list };
  }

  /** Whether a record belongs to the caller or to somebody below. */
  isOwn(type: string, row: Row, call: Call): boolean {
    return this.#namesCaller(type, this.rulesOf(type).owners, row, call);
  }

  /** Whether the caller may read a record that a relation or an input leads to. */
  maySee(type: string, row: Row, call: Call): boolean {
    const { see, owners, readers } = this.rulesOf(type);
    if (!see.every((rule) => rule(row, call))) return false;
    return !owners.length || this.#namesCaller(type, [...owners, ...readers], row, call);
  }

  /** Rights are worked out from the records as they are, not from what the caller sees of them. */
  #namesCaller(type: string, columns: string[], row: Row, call: Call): boolean {
    return columns.some((column) => {
      const key = `${type} ${column}`;
      const path = this.#ownerPaths.get(key) ?? this.#path(type, column, (...step) => this.#value(...step));
      this.#ownerPaths.set(key, path);
      return [path.read(row, call)].flat().some((id) => call.isMine(id));
    });
  }

  #value(type: string, row: Row, name: string, call: Call, args: Arguments = {}): unknown {
    const computed = this.rulesOf(type).fields[name];
    if (computed) return computed(row, args, call);
    const stored = row[name];
    if (stored !== undefined) return stored;
    const field = this.fieldsOf(type).get(name);
    if (!field || field.kind === 'column') return undefined;
    if (field.kind === 'to') return this.store.get(field.type, row[field.column]);
    if (!row.Id) return undefined;
    const rows = this.store.where(field.type, { [field.column]: row.Id });
    return field.list ? rows : rows.at(-1);
  }

  /** The value of a field of a record; a column or a related record that the caller may not see is left out. */
  read(type: string, row: Row, name: string, call: Call, args: Arguments = {}): unknown {
    const { fields, seeColumns } = this.rulesOf(type);
    if (seeColumns[name]?.(row, call) === false) return undefined;
    const value = this.#value(type, row, name, call, args);
    const field = this.fieldsOf(type).get(name);
    // What a rule has worked out or put into the row is that rule's to guard.
    if (!value || !field || field.kind === 'column' || name in fields || row[name]) return value;
    const isVisible = (other: unknown) => this.maySee(field.type, other as Row, call);
    if (Array.isArray(value)) return value.filter(isVisible);
    return isVisible(value) ? value : undefined;
  }

  /**
   * A reader for a column named by the app: a column of the type, or a path through its relations. Only names of
   * the schema pass; the type's own name may stand in front.
   */
  path(type: string, text: string): Path {
    const { inFilters } = this.rulesOf(type);
    const read = Object.hasOwn(inFilters, text) && inFilters[text];
    return read ? { read, last: text } : this.#path(type, text, (...step) => this.read(...step));
  }

  #path(
    type: string,
    text: string,
    read: (type: string, row: Row, name: string, call: Call) => unknown,
  ): Path {
    let names = text.split('.');
    if (names.length > 1 && names[0] === type && !this.fieldsOf(type).has(type)) names = names.slice(1);
    const steps: { type: string; name: string }[] = [];
    let current: string | undefined = type;
    let field: Field | undefined;
    for (const name of names) {
      field = current === undefined ? undefined : this.fieldsOf(current).get(name);
      if (!field || current === undefined)
        return refuse('ERR_INVALID_COLUMN', `The list cannot be filtered in this way (${text})`);
      steps.push({ type: current, name });
      current = field.kind === 'column' ? this.#embedded(current, name) : field.type;
    }
    const walk = (value: unknown, index: number, call: Call): unknown => {
      const step = steps[index];
      if (!step || value === null || value === undefined) return value;
      if (Array.isArray(value)) return value.flatMap((entry) => walk(entry, index, call));
      return walk(read(step.type, value as Row, step.name, call), index + 1, call);
    };
    return {
      read: (row, call) => walk(row, 0, call),
      scalar: field?.kind === 'column' ? field.scalar : undefined,
      last: names.at(-1) ?? '',
    };
  }

  #embedded(type: string, name: string): string | undefined {
    const object = this.schema.getType(type);
    const named = isObjectType(object) && getNamedType(object.getFields()[name]?.type);
    return isObjectType(named) ? named.name : undefined;
  }
}

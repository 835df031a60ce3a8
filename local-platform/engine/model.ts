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
import type { Call, RecordRules } from './rules';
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

/** What the schema says about records, and how to read them by it. */
export class Model {
  #fields = new Map<string, Map<string, Field>>();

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

  /** The value of a field of a record; a related record that the caller may not see is left out. */
  read(type: string, row: Row, name: string, call: Call, args: Record<string, unknown> = {}): unknown {
    const computed = this.rulesOf(type).fields[name];
    if (computed) return computed(row, args, call);
    const stored = row[name];
    if (stored !== undefined) return stored;
    const field = this.fieldsOf(type).get(name);
    if (!field || field.kind === 'column') return undefined;
    const visible = (other: Row | undefined) =>
      other && this.rulesOf(field.type).see.every((see) => see(other, call)) ? other : undefined;
    if (field.kind === 'to') return visible(this.store.get(field.type, row[field.column]));
    if (!row.Id) return undefined;
    const rows = this.store.where(field.type, { [field.column]: row.Id });
    return field.list ? rows.filter(visible) : visible(rows.at(-1));
  }

  /**
   * A reader for a column named by the app: a column of the type, or a path through its relations. Only names of
   * the schema pass; the type's own name may stand in front.
   */
  path(
    type: string,
    text: string,
  ): { read: (row: Row, call: Call) => unknown; scalar?: string; last: string } {
    let names = text.split('.');
    if (names.length > 1 && names[0] === type && !this.fieldsOf(type).has(type)) names = names.slice(1);
    const steps: { type: string; name: string }[] = [];
    let current: string | undefined = type;
    let field: Field | undefined;
    for (const name of names) {
      field = current === undefined ? undefined : this.fieldsOf(current).get(name);
      if (!field || current === undefined) return refuse('ERR_INVALID_COLUMN', text);
      steps.push({ type: current, name });
      current = field.kind === 'column' ? this.#embedded(current, name) : field.type;
    }
    const walk = (value: unknown, index: number, call: Call): unknown => {
      const step = steps[index];
      if (!step || value === null || value === undefined) return value;
      if (Array.isArray(value)) return value.flatMap((entry) => walk(entry, index, call));
      return walk(this.read(step.type, value as Row, step.name, call), index + 1, call);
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

import type { Field, Model } from './model';
import type { Row } from './records';
import { refuse, spell } from './refusal';
import type { Call } from './rules';
import { asText, isInput, noRecord, type Input } from './values';

/** What a form asks as a sum of money or a number of things. */
const counted =
  /(Amount|Amt|Premium|Income|EMI|Total|Received|Limit|Idv|IDV|Salary|Price|Quantity|Rate|Tenure)$/;

/** Forms send numbers as texts and texts as numbers; records keep the schema's kind. */
function coerce(field: Field, value: unknown): unknown {
  if (field.kind !== 'column' || field.list || value === null) return value;
  if (field.scalar === 'Int' || field.scalar === 'Float') {
    if (value === '') return null;
    const number = typeof value === 'string' ? Number(value.replaceAll(',', '')) : value;
    if (typeof number !== 'number' || !Number.isFinite(number))
      return refuse('ERR_INVALID_VALUE', `Please enter a number (${spell(field.name)})`);
    if (number < 0 && counted.test(field.name))
      return refuse('ERR_INVALID_VALUE', `This figure cannot be negative (${spell(field.name)})`);
    return field.scalar === 'Int' ? Math.round(number) : number;
  }
  if (field.scalar === 'Boolean') return value === true || value === 'true';
  if (field.scalar === 'String' || field.scalar === 'Id') {
    if (typeof value === 'object')
      return refuse('ERR_INVALID_VALUE', `Please enter a text (${spell(field.name)})`);
    return asText(value);
  }
  return value;
}

/** A form that sends one field of an embedded record keeps the others. */
const merge = (old: unknown, value: unknown): unknown =>
  isInput(old) && isInput(value)
    ? {
        ...old,
        ...Object.fromEntries(Object.entries(value).map(([name, part]) => [name, merge(old[name], part)])),
      }
    : value;

/** The generic `Insert…`, `Update…` and `Delete…`: rights first, then rules, then related records. */
export class Saver {
  constructor(readonly model: Model) {}

  mayEdit(type: string, row: Row, call: Call): boolean {
    const rules = this.model.rulesOf(type);
    if (rules.edit.length) return rules.edit.every((edit) => edit(row, call));
    if (!rules.owners.length) return call.reaches('Admin');
    return this.model.isOwn(type, row, call);
  }

  save(type: string, input: unknown, call: Call): Row {
    if (!isInput(input)) return refuse('ERR_INVALID_INPUT');
    return input.Id ? this.update(type, input, call) : this.insert(type, input, call);
  }

  insert(type: string, input: unknown, call: Call, parent?: Input): Row {
    if (!isInput(input)) return refuse('ERR_INVALID_INPUT');
    const rules = this.model.rulesOf(type);
    const values: Input = { ...this.#columns(type, input), ...parent };
    const related = this.#related(type, input);
    for (const [field, value] of related) {
      if (field.kind === 'to')
        values[field.column] = this.#link(field.type, value, values[field.column], call);
    }
    const given = { ...values };
    const owner = rules.owners.find((column) => !column.includes('.'));
    if (owner) values[owner] ||= call.me.Id;
    for (const check of rules.check) check(values, call);
    this.#checkLinks(type, given, values, call, parent);
    if (!this.mayEdit(type, { ...values, Id: '' }, call)) return refuse('ERR_PERMISSION');
    const row = this.model.store.insert(type, values);
    this.#saveParts(type, row, related, call);
    for (const saved of rules.saved) saved(row, call);
    return row;
  }

  update(type: string, input: unknown, call: Call): Row {
    if (!isInput(input)) return refuse('ERR_INVALID_INPUT');
    const rules = this.model.rulesOf(type);
    const row = this.#existing(type, input.Id, call);
    if (!this.mayEdit(type, row, call)) return refuse('ERR_PERMISSION');
    const old = { ...row };
    const values = this.#columns(type, input, row);
    const related = this.#related(type, input);
    for (const [field, value] of related) {
      if (field.kind !== 'to') continue;
      values[field.column] = this.#link(field.type, value, values[field.column] ?? row[field.column], call);
    }
    const given = { ...values };
    for (const check of rules.check) check(values, call, old);
    this.#checkLinks(type, given, values, call, old);
    this.model.store.update(type, row.Id, values);
    this.#saveParts(type, row, related, call);
    for (const saved of rules.saved) saved(row, call, old);
    return row;
  }

  remove(type: string, id: unknown, call: Call): Row {
    const row = this.#existing(type, id, call);
    if (!this.mayEdit(type, row, call)) return refuse('ERR_PERMISSION');
    this.#drop(type, row, call);
    return row;
  }

  /** An `…Id` that an input brings must name a record that the caller may see; those that rules set are theirs. */
  #checkLinks(type: string, given: Input, values: Input, call: Call, settled: Input = {}) {
    for (const field of this.model.fieldsOf(type).values()) {
      if (field.kind !== 'to') continue;
      const id = given[field.column];
      if (!id || id === noRecord || id !== values[field.column] || id === settled[field.column]) continue;
      const other = this.model.store.get(field.type, id);
      if (!other || !this.model.maySee(field.type, other, call)) refuse('ERR_PERMISSION');
    }
  }

  #drop(type: string, row: Row, call: Call) {
    for (const part of this.model.rulesOf(type).parts) {
      const [child = '', column = ''] = part.split('.');
      for (const other of this.model.store.where(child, { [column]: row.Id })) this.#drop(child, other, call);
    }
    this.model.store.remove(type, row.Id);
    for (const removed of this.model.rulesOf(type).removed) removed(row, call);
  }

  #existing(type: string, id: unknown, call: Call): Row {
    const row = this.model.store.get(type, id);
    if (!row || !this.model.rulesOf(type).see.every((see) => see(row, call))) return refuse('ERR_NO_RECORDS');
    return row;
  }

  /** What an input says about fields that it may set; what the schema doesn't know is left out. */
  #given(type: string, input: Input): [Field, unknown][] {
    const { readOnly, writable, fields } = this.model.rulesOf(type);
    return [...this.model.fieldsOf(type)].flatMap(([name, field]) => {
      const value = Object.hasOwn(input, name) ? input[name] : undefined;
      const isClosed = readOnly.has(name) || name in fields || (writable.size > 0 && !writable.has(name));
      // `Owner: { Id }` sets `OwnerId`.
      const isLocked = field.kind === 'to' && readOnly.has(field.column);
      return value === undefined || isClosed || isLocked ? [] : [[field, value] as [Field, unknown]];
    });
  }

  #columns(type: string, input: Input, old?: Row): Input {
    const values: Input = {};
    for (const [field, value] of this.#given(type, input)) {
      if (field.kind !== 'column') continue;
      const embedded = !field.scalar && !field.list;
      values[field.name] = embedded ? merge(old?.[field.name], value) : coerce(field, value);
    }
    return values;
  }

  #related(type: string, input: Input): [Exclude<Field, { kind: 'column' }>, unknown][] {
    return this.#given(type, input).flatMap(([field, value]) =>
      field.kind === 'column' || !value || typeof value !== 'object'
        ? []
        : [[field, value] as [typeof field, unknown]],
    );
  }

  /** A related record given inside another: chosen by its `Id`, changed, or new. */
  #link(type: string, value: unknown, linked: unknown, call: Call): string | undefined {
    if (!isInput(value)) return refuse('ERR_INVALID_INPUT');
    const id = value.Id || linked;
    const changes = Object.keys(value).some((name) => name !== 'Id' && name !== '__typename');
    if (!id) return changes ? this.insert(type, value, call).Id : undefined;
    if (changes) return this.update(type, { ...value, Id: id }, call).Id;
    return this.#existing(type, id, call).Id;
  }

  #saveParts(type: string, row: Row, related: [Field, unknown][], call: Call) {
    for (const [field, value] of related) {
      if (field.kind !== 'back') continue;
      for (const part of field.list && Array.isArray(value) ? value : [value]) {
        if (!isInput(part)) return refuse('ERR_INVALID_INPUT');
        const link = { [field.column]: row.Id };
        const known = this.model.store.where(field.type, link);
        const same = field.list ? known.find((other) => other.Id === part.Id) : known.at(-1);
        if (same) this.update(field.type, { ...part, ...link, Id: same.Id }, call);
        else this.insert(field.type, part, call, link);
      }
    }
  }
}

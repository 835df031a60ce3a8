import { getNamedType, isListType, isObjectType, type GraphQLField } from 'graphql';

import { Lister } from './list';
import type { Model } from './model';
import type { Row } from './records';
import { refuse } from './refusal';
import type { Answer, Arguments, Call, ListOptions } from './rules';
import type { Saver } from './save';
import { asInput } from './values';

/** The field of a list's answer that holds the rows, and their type. */
function listOf(field: GraphQLField<unknown, unknown>): { rows: string; type: string } | undefined {
  const answer = getNamedType(field.type);
  if (!isObjectType(answer) || !('Count' in answer.getFields())) return undefined;
  for (const [rows, { type }] of Object.entries(answer.getFields())) {
    const record = getNamedType(type);
    if (isListType(type) && isObjectType(record)) return { rows, type: record.name };
  }
  return undefined;
}

type Kind = 'Query' | 'Mutation';

/** Finds what answers a root field: a feature's own code, or the conventions of its name and type. */
export class Roots {
  readonly answers = new Map<string, Answer>();
  readonly lists = new Map<string, ListOptions<never>>();

  constructor(
    readonly model: Model,
    readonly saver: Saver,
  ) {}

  #fieldsOf(kind: Kind) {
    const { schema } = this.model;
    return (kind === 'Query' ? schema.getQueryType() : schema.getMutationType())?.getFields() ?? {};
  }

  /** The name, if the schema has it: a rule for anything else would do nothing, and nobody would notice. */
  known(kind: Kind, name: string): string {
    if (name in this.#fieldsOf(kind)) return name;
    throw new Error(`There is a rule for "${name}", but no ${kind} of the schema has that name.`);
  }

  answerOf(kind: Kind, name: string): Answer | undefined {
    const own = this.answers.get(`${kind} ${name}`);
    if (own) return own;
    const field = this.#fieldsOf(kind)[name];
    if (!field) return undefined;
    return kind === 'Query' ? this.#query(field) : this.#mutation(field);
  }

  /** Root fields that neither a rule nor a convention serves. */
  unserved(): string[] {
    return (['Query', 'Mutation'] as const).flatMap((kind) =>
      Object.keys(this.#fieldsOf(kind)).filter((name) => !this.answerOf(kind, name)),
    );
  }

  #visible(type: string, call: Call): Row[] {
    const { owners, see } = this.model.rulesOf(type);
    return this.model.store
      .all(type)
      .filter(
        (row) =>
          see.every((rule) => rule(row, call)) && (!owners.length || this.model.isOwn(type, row, call)),
      );
  }

  #rows(field: string, type: string, args: Arguments, call: Call): Row[] {
    const { rows, where } = (this.lists.get(field) ?? {}) as ListOptions<'User'>;
    const source = (rows ? rows(call, args) : this.#visible(type, call)) as Row[];
    return where ? source.filter((row) => where(row as never, call, args)) : source;
  }

  #query(field: GraphQLField<unknown, unknown>): Answer | undefined {
    const list = listOf(field);
    if (list) {
      return (args, call) => {
        const rows = this.#rows(field.name, list.type, args, call);
        const lister = new Lister(this.model, list.type, call);
        const page = lister.run(rows, args.Filters);
        const unpaged = { ...asInput(args.Filters), Pagination: null, Limit: null, Sort: [] };
        const totals = this.lists.get(field.name)?.totals?.(lister.run(rows, unpaged).rows);
        const onTop = this.lists.get(field.name)?.onTop?.(call, args) ?? [];
        return { ...totals, Count: page.count, [list.rows]: [...onTop, ...page.rows] };
      };
    }
    const record = getNamedType(field.type);
    const hasArgument = (name: string) => field.args.some((argument) => argument.name === name);
    if (!isObjectType(record) || isListType(field.type) || !('Id' in record.getFields())) return undefined;
    if (hasArgument('Id')) {
      return (args, call) =>
        this.#rows(field.name, record.name, args, call).find((row) => row.Id === args.Id) ?? null;
    }
    if (!hasArgument('Filters')) return undefined;
    return (args, call) => {
      const rows = this.#rows(field.name, record.name, args, call);
      const [first] = new Lister(this.model, record.name, call).run(rows, args.Filters).rows;
      return first ?? (this.lists.get(field.name)?.required ? refuse('ERR_NO_RECORDS') : null);
    };
  }

  #mutation(field: GraphQLField<unknown, unknown>): Answer | undefined {
    const [verb] = /^(Insert|Update|Delete)(?=[A-Z])/.exec(field.name) ?? [];
    const record = getNamedType(field.type);
    if (!verb || !isObjectType(record) || !field.args.some(({ name }) => name === 'Input')) return undefined;
    const { name } = record;
    if (verb === 'Insert') return ({ Input }, call) => this.saver.insert(name, Input, call);
    if (verb === 'Update') return ({ Input }, call) => this.saver.update(name, Input, call);
    return ({ Input }, call) => {
      const id = typeof Input === 'object' && Input && 'Id' in Input ? Input.Id : refuse('ERR_INVALID_INPUT');
      return this.saver.remove(name, id, call);
    };
  }
}

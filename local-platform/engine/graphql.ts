import {
  execute,
  GraphQLError,
  Kind,
  parse,
  validate,
  type DocumentNode,
  type ExecutionResult,
  type GraphQLFieldResolver,
} from 'graphql';

import type { Model } from './model';
import type { Row } from './records';
import type { Roots } from './roots';
import type { Arguments, Call } from './rules';

export interface GraphRequest {
  query: string;
  variables?: Record<string, unknown>;
  operationName?: string;
}

const maxParsed = 2000;

/** Runs documents. The root field alone decides what happens: many documents of the app carry no name. */
export class Graph {
  #parsed = new Map<string, DocumentNode | readonly GraphQLError[]>();

  constructor(
    readonly model: Model,
    readonly roots: Roots,
    readonly print: (line: string) => void,
  ) {}

  async run(request: GraphRequest, call: Call): Promise<ExecutionResult> {
    const document = this.#parse(request.query);
    if (!('kind' in document)) return { errors: document };
    const result = await execute({
      schema: this.model.schema,
      document,
      variableValues: request.variables,
      operationName: request.operationName,
      contextValue: call,
      fieldResolver: this.#resolve,
    });
    for (const error of result.errors ?? []) this.#report(error);
    return result;
  }

  /** The root fields of a request, for faults that are made on purpose and for the visitor's few lists. */
  rootFields(query: string): string[] {
    const document = this.#parse(query);
    if (!('kind' in document)) return [];
    return document.definitions.flatMap((definition) =>
      definition.kind === Kind.OPERATION_DEFINITION
        ? definition.selectionSet.selections.flatMap((field) =>
            field.kind === Kind.FIELD ? [field.name.value] : [],
          )
        : [],
    );
  }

  #parse(query: string): DocumentNode | readonly GraphQLError[] {
    const known = this.#parsed.get(query);
    if (known) return known;
    let document: DocumentNode | readonly GraphQLError[];
    try {
      document = parse(query);
      const errors = validate(this.model.schema, document);
      if (errors.length) document = errors;
    } catch (error) {
      document = [error instanceof GraphQLError ? error : new GraphQLError(String(error))];
    }
    if (!('kind' in document))
      this.print(`Refused document: ${document.map(({ message }) => message).join(' ')}`);
    if (this.#parsed.size >= maxParsed) this.#parsed.clear();
    this.#parsed.set(query, document);
    return document;
  }

  #resolve: GraphQLFieldResolver<unknown, Call, Arguments> = (parent, args, call, info) => {
    const { name } = info.parentType;
    if (name !== 'Query' && name !== 'Mutation') {
      return this.model.read(name, parent as Row, info.fieldName, call, args);
    }
    const answer = this.roots.answerOf(name, info.fieldName);
    if (!answer) throw new Error(`No rule serves ${info.fieldName}`);
    return name === 'Mutation' ? this.model.store.atomic(() => answer(args, call)) : answer(args, call);
  };

  /** Refusals are answers; anything else is a mistake of the platform and belongs in its log. */
  #report(error: GraphQLError) {
    const cause = error.originalError;
    if (cause && !(cause instanceof GraphQLError)) this.print(`${error.path?.join('.')}: ${cause.stack}`);
  }
}

import { GraphQLError } from 'graphql';

/** An answer of "no" that the app understands: a code of its translation table, sometimes with a detail. */
export class Refusal extends GraphQLError {
  constructor(
    readonly code: string,
    readonly detail?: string,
  ) {
    super(detail ? `${code}: ${detail}` : code);
  }
}

export function refuse(code: string, detail?: string): never {
  throw new Refusal(code, detail);
}

/** The answer of a call that the schema names and nothing here carries out. */
export const notServed = () => refuse('ERR_NOT_SERVED', 'The local platform does not offer this');

export const invalid = (why: string) => refuse('ERR_INVALID_INPUT', why);

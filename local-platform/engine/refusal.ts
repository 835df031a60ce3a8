import { GraphQLError } from 'graphql';

import type { refusals } from '../../src/translations/tamil/refusals';
import type { codesAlone } from '../../src/utils/plainWords';

/** Codes that the app has a sentence for. */
export type SpokenCode =
  | keyof typeof codesAlone
  | 'ACC_HOLDER_NAME_REQ'
  | 'ERR_CAPTCHA_INVALID'
  | 'ERR_CAPTCHA_REQUIRED'
  | 'ERR_DOC_MISSING'
  | 'ERR_DUP_EMAIL'
  | 'ERR_DUP_USERNAME'
  | 'ERR_INVALID_PWD'
  | 'ERR_MIN_PWD'
  | 'ERR_NO_RECORDS'
  | 'ERR_PASSWORD_ALREADY_USED'
  | 'ERR_PERMISSION'
  | 'ERR_USERNAME'
  | 'INVALID_AADHAAR_NUMBER'
  | 'INVALID_ACCT_NUMBER'
  | 'INVALID_BANK_NAME'
  | 'INVALID_IFSC_CODE'
  | 'INVALID_PAN_NUMBER';

type Sentence = keyof typeof refusals;
/** A whole sentence that the app can say in Tamil too. What is in brackets after it stays as it is. */
export type Reason = Sentence | `${Sentence} (${string})`;

/** An answer of "no" that the app understands: a code of its translation table, or a code and a sentence. */
export class Refusal extends GraphQLError {
  constructor(
    readonly code: string,
    readonly detail?: string,
  ) {
    super(detail ? `${code}: ${detail}` : code);
  }
}

export function refuse(code: SpokenCode): never;
export function refuse(code: `ERR_${string}`, reason: Reason): never;
export function refuse(code: string, reason?: string): never {
  throw new Refusal(code, reason);
}

/** The answer of a call that the schema names and nothing here carries out. */
export const notServed = () => refuse('ERR_NOT_SERVED', 'The local platform does not offer this');

/** A column's name as words: "Existing EMI". */
export const spell = (column: string) => column.replaceAll(/([a-z])([A-Z])/g, '$1 $2');

export const invalid = (why: Reason) => refuse('ERR_INVALID_INPUT', why);

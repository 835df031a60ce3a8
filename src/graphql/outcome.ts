import { CombinedGraphQLErrors } from '@apollo/client';

import { i18n } from '@/translations';
import { GetErrText, GetErrValue } from '@/utils/string';

import { isUnanswered, TransportError } from './transport';

export type Failure = {
  ok: false;
  /** The server's reason without its detail, such as "ERR_PERMISSION". Empty when it gave none. */
  code: string;
  /** No answer came: the server may have carried the mutation out, or not. */
  unanswered: boolean;
  /** For `GetErrValue` and `ErrComponent`. */
  error: unknown;
};

export type Outcome<Data> = { ok: true; data: Data } | Failure;

/** The server's own error, if it has answered. The message of the whole also stands in for a missing reason. */
const causeIn = (error: unknown) =>
  CombinedGraphQLErrors.is(error) || error instanceof TransportError ? error.errors[0] : undefined;

const asFailure = (error: unknown): Failure => ({
  ok: false,
  code: GetErrText(causeIn(error)?.message ?? ''),
  unanswered: isUnanswered(error),
  error,
});

/** Whether the server may say otherwise the next time. */
export const isPassing = ({ code }: Failure) => /^ERR_(SERVER|INTERNAL)$/.test(code);

/** How a mutation ended. Never throws; an error beside the data is a failure too. */
export function outcomeOf<Data>(sent: Promise<{ data?: Data; error?: unknown }>): Promise<Outcome<Data>> {
  return sent.then(
    ({ data, error }) => (error ? asFailure(error) : { ok: true, data: data as Data }),
    asFailure,
  );
}

/** Whether the server has said no, be it in a verdict: what the user saw was perhaps not true any more. */
export function isRefused(outcome: Outcome<unknown>): boolean {
  if (!outcome.ok) return !outcome.unanswered;
  const [answer] = Object.values(outcome.data ?? {}) as ({ Success?: unknown } | null)[];
  return answer?.Success === false;
}

/** The server's reason for a failure, or the screen's own words, `otherwise`, where it gave none. */
export const reasonOf = ({ error }: { error?: unknown }, otherwise: string): string =>
  GetErrValue(causeIn(error) ?? error, i18n.t).trim() || i18n.t(otherwise);

/** The title over a failure's text: an unanswered save may have been carried out, so it is not called failed. */
export const titleOf = ({ unanswered }: Pick<Failure, 'unanswered'>, usual: string) =>
  unanswered ? 'Please check' : usual;

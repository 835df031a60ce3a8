import { ApolloLink } from '@apollo/client';
import { filterOperationVariables } from '@apollo/client/link/utils';
import { print } from '@apollo/client/utilities';
import { from, Observable } from 'rxjs';

import { isUploadFile, type UploadFile } from '@/platform/uploadFile';
import { apolloConfig } from '@/settings';
import { isNothing } from '@/utils/alike';
import { HttpError, send } from '@/utils/http';
import { assertSafeAddress } from '@/utils/safeAddress';
import { isObject } from '@/utils/string';

import { ec, ed } from './enc';
import { noteServerTime } from './serverClock';

const REQUEST_TIMEOUT = 30_000;
const UPLOAD_TIMEOUT = 60_000;

export const CONNECTION_FAILED = 'Network request failed';
export const NO_ANSWER = 'Request timeout';
/** Answers that end the session. */
export const SESSION_LOST = new Set(['unAuthorized', 'ERR_INVALID_AUTH']);

type Answer = ApolloLink.Result;
type Facts = {
  statusCode?: number;
  /** The GraphQL answer that came with a status of failure. */
  result?: Answer;
  /** The server turned the request away unread. */
  declined?: boolean;
};

const isDeclined = (status = 0) => status >= 400 && status < 500;

/** A request that brought no usable answer. */
export class TransportError extends Error {
  readonly statusCode?: number;
  readonly result?: Answer;
  readonly errors: readonly { message: string }[];
  /** Nothing says what became of the request: a failed connection does not tell whether it had left. */
  readonly unanswered: boolean;
  /** Whether the user has read of it. */
  isTold = false;

  constructor(message: string, { statusCode, result, declined = isDeclined(statusCode) }: Facts = {}) {
    const errors = (result && 'errors' in result && result.errors) || [];
    // The server's reason says more than its status.
    super(errors[0]?.message || message);
    this.name = 'TransportError';
    this.statusCode = statusCode;
    this.result = result;
    this.errors = errors;
    this.unanswered = !declined && this.errors.length === 0;
  }
}

export const isUnanswered = (error: unknown) => error instanceof TransportError && error.unanswered;

/** Sends each operation to the server: as scrambled JSON, or as a form when its variables hold files. */
export const transportLink = new ApolloLink(
  (operation) =>
    new Observable((observer) => {
      const cancel = new AbortController();
      const subscription = from(request(operation, cancel)).subscribe(observer);
      return () => {
        subscription.unsubscribe();
        cancel.abort();
      };
    }),
);

async function request(operation: ApolloLink.Operation, cancel: AbortController): Promise<Answer> {
  const { operationName, query, extensions } = operation;
  const files = new Map<UploadFile, string[]>();
  const variables = takeFiles(filterOperationVariables(operation.variables, query), 'variables', files);
  const body = {
    operationName,
    variables,
    query: print(query),
    ...(Object.keys(extensions).length > 0 && { extensions }),
  };
  const headers = (operation.getContext().headers ?? {}) as Record<string, string>;
  const { status, text } = files.size
    ? await upload(body, files, headers)
    : await withTimeout(post(body, headers, cancel.signal), cancel);
  return readAnswer(text, status, operationName);
}

async function post(body: object, headers: Record<string, string>, signal: AbortSignal) {
  assertSafeAddress(apolloConfig.graphqlUrl);
  const scrambled = ec(body);
  const text = typeof scrambled === 'string' ? scrambled : JSON.stringify(scrambled);
  const response = await fetch(apolloConfig.graphqlUrl, {
    method: 'POST',
    headers: {
      accept: 'application/json',
      'content-type': 'application/json',
      ...headers,
      'content-length': String(new TextEncoder().encode(text).length),
    },
    body: text,
    signal,
  }).catch(() => {
    throw new TransportError(CONNECTION_FAILED);
  });
  noteServerTime(response.headers.get('date'));
  return response.text().then(
    (answer) => ({ status: response.status, text: answer }),
    () => {
      throw new TransportError(CONNECTION_FAILED, { statusCode: response.status });
    },
  );
}

function withTimeout<T>(work: Promise<T>, cancel: AbortController): Promise<T> {
  let timer: ReturnType<typeof setTimeout>;
  const timeout = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => {
      reject(new TransportError(NO_ANSWER));
      cancel.abort();
    }, REQUEST_TIMEOUT);
  });
  return Promise.race([work, timeout]).finally(() => clearTimeout(timer));
}

/** A copy of the variables without their files, whose places are collected on the way. */
function takeFiles(value: unknown, path: string, files: Map<UploadFile, string[]>): unknown {
  if (isUploadFile(value)) {
    files.set(value, [...(files.get(value) ?? []), path]);
    return null;
  }
  if (Array.isArray(value)) return value.map((item, index) => takeFiles(item, `${path}.${index}`, files));
  if (typeof value !== 'object' || value === null || 'toJSON' in value) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, item]) => [name, takeFiles(item, `${path}.${name}`, files)]),
  );
}

/** The GraphQL multipart request: the operation, where its files belong, then the files. */
async function upload(
  body: object,
  files: Map<UploadFile, string[]>,
  contextHeaders: Record<string, string>,
) {
  const form = new FormData();
  form.append('operations', JSON.stringify(body));
  form.append(
    'map',
    JSON.stringify(Object.fromEntries([...files.values()].map((paths, index) => [index, paths]))),
  );
  [...files.keys()].forEach((file, index) => form.append(String(index), file as unknown as Blob));
  // The type is the system's to write: it alone knows the boundary between the parts.
  const headers = Object.fromEntries(
    Object.entries(contextHeaders).filter(([name]) => !/^content-(type|length)$/i.test(name)),
  );
  return send(apolloConfig.graphqlUrl, { body: form, headers, timeout: UPLOAD_TIMEOUT }).catch(
    (error: unknown) => {
      const { message, status } = error instanceof HttpError ? error : new HttpError('Network Error');
      throw new TransportError(message, { declined: isDeclined(status) });
    },
  );
}

const isEmpty = (value: unknown): boolean =>
  isNothing(value) ||
  (isObject(value) && Object.entries(value).every(([name, part]) => name === '__typename' || isEmpty(part)));
/** Most records are known by their identifier alone: no other value of theirs is looked at. */
const standsForNone = (record: object) => 'Id' in record && isNothing(record.Id) && isEmpty(record);

/**
 * A record that is not there, or could not be read, may stand as null in a list, and as an empty one inside another
 * record. The list is shown without it, and the other record has none.
 */
function withoutGaps(value: unknown): unknown {
  if (!isObject(value)) return value;
  if (Array.isArray(value)) {
    const isOfRecords = value.every((entry) => typeof entry === 'object');
    return isOfRecords ? value.filter((entry) => entry !== null).map(withoutGaps) : value;
  }
  // Some answers have thousands of rows: pairs of all their names and values would take more than twice as long.
  for (const name of Object.keys(value)) {
    const part = value[name];
    if (isObject(part)) value[name] = standsForNone(part) ? null : withoutGaps(part);
  }
  return value;
}

const isAnswer = (value: unknown): value is Answer =>
  isObject(value) && ('data' in value || 'errors' in value);

/** What the server has written. Throws where that is no JSON. */
export function readScrambled(text: string): unknown {
  const answer: unknown = JSON.parse(ed(text));
  const data = isObject(answer) && isObject(answer.data) ? answer.data : {};
  for (const [name, value] of Object.entries(data)) data[name] = withoutGaps(value);
  return answer;
}

function readAnswer(text: string, statusCode: number, operationName = 'unnamed'): Answer {
  const failed = statusCode < 200 || statusCode >= 300;
  const refusal = `Response not successful: Received status code ${statusCode}`;
  let answer: unknown;
  try {
    answer = readScrambled(text);
  } catch {
    throw new TransportError(failed ? refusal : 'The answer is not JSON', { statusCode });
  }
  if (failed)
    throw new TransportError(refusal, { statusCode, result: isAnswer(answer) ? answer : undefined });
  if (!isAnswer(answer))
    throw new TransportError(`Server response was missing for query '${operationName}'`, { statusCode });
  return answer;
}

import { print, type DocumentNode } from 'graphql';

import { ec } from '@/graphql/enc';
import { readScrambled } from '@/graphql/transport';
import { apolloConfig, serverConfig } from '@/settings';
import { HttpError, send, statusOf } from '@/utils/http';

const TIMEOUT = 30_000;
const RETRIES = 3;
const RETRY_DELAY = 1000;

export const bearer = (token: unknown): Record<string, string> => ({
  authorization: typeof token === 'string' && token ? `Bearer ${token}` : '',
});

/** Nothing says what became of the call: the server may have carried it out. */
export function isUnanswered(error: unknown): boolean {
  const status = statusOf(error);
  return status === undefined || (status >= 500 && status <= 599);
}

/** The server says itself that it did not do it. A proxy that has waited in vain (504) cannot know. */
const isDeclined = (error: unknown) => [500, 502, 503].includes(statusOf(error) ?? 0);

/** Does again what failed in such a way: after 1, 2 and 3 seconds. */
export async function withRetries<T>(
  attempt: () => Promise<T>,
  mayRepeat: (error: unknown) => boolean = isUnanswered,
  failures = 0,
): Promise<T> {
  try {
    return await attempt();
  } catch (error) {
    if (!mayRepeat(error) || failures === RETRIES) throw error;
    await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY * (failures + 1)));
    return withRetries(attempt, mayRepeat, failures + 1);
  }
}

/** The fields of a JSON answer. A page in its place, as a hotel's network sends it, is no answer of the server. */
export function readFields<T extends object>(
  text: string,
  read: (text: string) => unknown = JSON.parse,
): Partial<T> {
  try {
    const fields = read(text);
    if (typeof fields === 'object' && fields !== null) return fields;
  } catch {
    // Reported below, without the text.
  }
  throw new HttpError('The answer is not readable');
}

type Call = {
  method?: 'GET' | 'POST';
  body?: object | FormData;
  headers?: Record<string, string>;
  /** Whether it may go out again without an answer. A POST may have used up a code or made something: it does not. */
  repeat?: boolean;
};
export type Answer<T> = { status: number; data: Partial<T> };

/** A plain call of the server: everything that is not GraphQL. */
export async function call<T extends object>(
  path: string,
  { method, body, headers, repeat = method === 'GET' }: Call = {},
): Promise<Answer<T>> {
  const isForm = body instanceof FormData;
  const attempt = () =>
    send(serverConfig.baseUrl + path, {
      timeout: TIMEOUT,
      method,
      // A form's content type carries a boundary that only the platform knows.
      headers: body && !isForm ? { 'content-type': 'application/json', ...headers } : headers,
      body: isForm || !body ? body : JSON.stringify(body),
    });
  const { status, text } = await withRetries(attempt, repeat ? isUnanswered : isDeclined);
  return { status, data: readFields<T>(text) };
}

type Operation = { document: DocumentNode; variables?: object; fetchPolicy?: string };

/** One GraphQL operation under a given token, past the client: no cache, no retries, no messages. */
export async function postGraphql<T extends object>(
  { document, ...rest }: Operation,
  token: string | null | undefined,
): Promise<{ data?: Partial<T> | null }> {
  const { text } = await send(apolloConfig.graphqlUrl, {
    headers: { 'content-type': 'application/json', authorization: `Bearer ${token ?? null}` },
    body: ec(JSON.stringify({ query: print(document), ...rest })),
    timeout: TIMEOUT,
  });
  return readFields<{ data: Partial<T> | null }>(text, readScrambled);
}

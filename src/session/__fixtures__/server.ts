import { serverConfig } from '@/settings';
import { HttpError, send, type HttpAnswer, type HttpRequest } from '@/utils/http';

type Settled = object | number | 'down';
/** A JSON answer; a bare status; "down" for no answer at all; or one of these that comes later. */
export type Reply = Settled | Promise<Settled>;

type Seen = { path: string; body: string; authorization: string };

async function answer(reply: Reply): Promise<HttpAnswer> {
  const settled = await reply;
  if (settled === 'down') throw new HttpError('Network Error');
  if (typeof settled !== 'number') return { status: 200, text: JSON.stringify(settled) };
  if (settled < 300) return { status: settled, text: '{"result":"OK"}' };
  throw new HttpError(`Request failed with status code ${settled}`, settled);
}

/**
 * Plays the server behind `send`, which the test has to mock: each path has its replies, the last one repeats.
 * Gives the list of requests, which grows as they come.
 */
export function serve(replies: Record<string, Reply[]>): Seen[] {
  const seen: Seen[] = [];
  jest.mocked(send).mockImplementation((address: string, { body, headers }: HttpRequest = {}) => {
    const path = address.replace(serverConfig.baseUrl, '').split('?', 1)[0] ?? '';
    const { authorization = '' } = headers ?? {};
    seen.push({ path, body: typeof body === 'string' ? body : '', authorization });
    const left = replies[path] ?? [404];
    return answer((left.length > 1 ? left.shift() : left[0]) ?? 404);
  });
  return seen;
}

/** A reply that comes when the test says so. */
export function later() {
  let arrive!: (reply: Settled) => void;
  const reply = new Promise<Settled>((resolve) => {
    arrive = resolve;
  });
  return { reply, arrive };
}

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** A session token that ends after so many seconds. */
export const tokenFor = (id: string, seconds = 3600): string =>
  `${encode({ alg: 'none' })}.${encode({ id, exp: Math.floor(Date.now() / 1000) + seconds })}.x`;

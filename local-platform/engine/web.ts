import type { IncomingMessage, ServerResponse } from 'node:http';

import type { Call, Upload } from './rules';

/** A plain HTTP call as a rule sees it. */
export interface WebRequest {
  method: string;
  /** The path behind the first "/", without the query. */
  path: string;
  query: URLSearchParams;
  /** The JSON object or the form fields that were sent. */
  body: Record<string, unknown>;
  files: Record<string, Upload>;
  /** The signed-in user, or nobody. */
  call?: Call;
  origin: string;
}

/** An answer that is more than a JSON object with status 200. */
export class Reply {
  constructor(
    readonly status: number,
    readonly body: string | Buffer | object = '',
    readonly headers: Record<string, string> = {},
  ) {}
}

export const html = (body: string, status = 200) =>
  new Reply(status, body, { 'content-type': 'text/html; charset=utf-8' });

/** Text that ends up in a page. */
export const escapeHtml = (text: string) =>
  text.replace(/[&<>"']/g, (character) => `&#${character.codePointAt(0)};`);

export const corsHeaders = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET, HEAD, POST, OPTIONS',
  'access-control-allow-headers': '*, authorization',
  'access-control-expose-headers': '*',
  'access-control-max-age': '600',
};

const maxBody = 64 * 1024 * 1024;

export async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > maxBody) throw new RangeError('The body is too large');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

export function send(response: ServerResponse, reply: Reply | object, withBody = true): void {
  const { status, body, headers } = reply instanceof Reply ? reply : new Reply(200, reply);
  const isText = typeof body === 'string' || Buffer.isBuffer(body);
  const bytes = Buffer.from(isText ? body : JSON.stringify(body));
  const type = isText ? 'text/plain; charset=utf-8' : 'application/json; charset=utf-8';
  response.writeHead(status, {
    // Node's own would not follow the clock of a test.
    date: new Date().toUTCString(),
    'content-type': type,
    'cache-control': 'no-store',
    ...headers,
    'content-length': bytes.length,
  });
  response.end(withBody ? bytes : undefined);
}

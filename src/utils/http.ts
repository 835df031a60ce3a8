import { assertSafeAddress } from './safeAddress';

export class HttpError extends Error {
  /** `status` is there when the server answered. */
  constructor(
    message: string,
    readonly status?: number,
  ) {
    super(message);
    this.name = 'HttpError';
  }
}

export type HttpRequest = {
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  body?: string | FormData;
  /** Milliseconds; 0 waits as long as the system does. */
  timeout?: number;
};

export type HttpAnswer = { status: number; text: string };

/**
 * One HTTP request, read as text. Fails with an `HttpError` when no answer comes or its status is outside 200-299.
 * Built on XMLHttpRequest, because the phone's `fetch` cannot send a file by its local address.
 */
export function send(address: string, request: HttpRequest = {}): Promise<HttpAnswer> {
  const { method = 'POST', headers = {}, body, timeout = 0 } = request;
  return new Promise((resolve, reject) => {
    assertSafeAddress(address);
    const xhr = new XMLHttpRequest();
    xhr.open(method, address);
    xhr.timeout = timeout;
    for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value);
    xhr.addEventListener('load', () => {
      const { status } = xhr;
      if (status >= 200 && status < 300) resolve({ status, text: xhr.responseText });
      else reject(new HttpError(`Request failed with status code ${status}`, status));
    });
    xhr.addEventListener('error', () => reject(new HttpError('Network Error')));
    xhr.addEventListener('abort', () => reject(new HttpError('Request aborted')));
    xhr.addEventListener('timeout', () => reject(new HttpError(`timeout of ${timeout}ms exceeded`)));
    xhr.send(body);
  });
}

export const statusOf = (error: unknown): number | undefined =>
  error instanceof HttpError ? error.status : undefined;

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
  /** Milliseconds in which nothing moves; 0 waits as long as the system does. */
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
    if (timeout) {
      // Android's own time-out counts from the start, and over a weak network a photo takes longer than that.
      let timer: ReturnType<typeof setTimeout>;
      const wait = () => {
        clearTimeout(timer);
        timer = setTimeout(() => {
          reject(new HttpError(`timeout of ${timeout}ms exceeded`));
          xhr.abort();
        }, timeout);
      };
      xhr.upload.addEventListener('progress', wait);
      xhr.addEventListener('loadend', () => clearTimeout(timer));
      wait();
    }
    for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value);
    xhr.addEventListener('load', () => {
      const { status } = xhr;
      if (status >= 200 && status < 300) resolve({ status, text: xhr.responseText });
      else reject(new HttpError(`Request failed with status code ${status}`, status));
    });
    xhr.addEventListener('error', () => reject(new HttpError('Network Error')));
    xhr.addEventListener('abort', () => reject(new HttpError('Request aborted')));
    xhr.send(body);
  });
}

export const statusOf = (error: unknown): number | undefined =>
  error instanceof HttpError ? error.status : undefined;

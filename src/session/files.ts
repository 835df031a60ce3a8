import { makeUploadFile, type UploadSource } from '@/platform/uploadFile';
import { getItem } from '@/utils/storage';

import { bearer, call, type Answer } from './http';
import { endOn401, getSessionNumber } from './session';

type Link = { result: string; link: string };

/** A call with the stored token. A refused token ends the session; every failure gives null. */
async function callSignedIn<T extends object>(
  path: string,
  body: object | FormData,
  repeat?: boolean,
): Promise<Answer<T> | null> {
  const session = getSessionNumber();
  try {
    return await call<T>(path, { body, repeat, headers: bearer(await getItem('token')) });
  } catch (error) {
    await endOn401(error, session);
    return null;
  }
}

function reportLink(answer: Answer<Link> | null, callback: (link: string) => void) {
  if (answer?.status === 200) callback((answer.data.result === 'OK' && answer.data.link) || '');
}

/** Asks where a document that the user uploaded can be read. The callback gets the empty text when there is none. */
export async function getImgUrl(
  type: string,
  name: string,
  id: string | null,
  callback: (link: string) => void,
): Promise<void> {
  const query = Object.entries({ type, name, ...(id ? { id } : {}) })
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&');
  reportLink(await callSignedIn<Link>(`getFileLink?${query}`, {}, true), callback);
}

// No screen uses what follows.

/** The same by form. */
export async function getFileLink(
  type: string,
  name: string,
  callback: (link: string) => void,
): Promise<void> {
  const form = new FormData();
  form.append('type', type);
  form.append('name', name);
  reportLink(await callSignedIn<Link>('getFileLink', form, true), callback);
}

/** Uploads a document. The callback gets the whole answer, or null when nothing was stored. */
export async function uploadFile(
  file: UploadSource | null,
  type: string,
  name: string,
  callback: (answer: Answer<Record<string, unknown>> | null) => void,
): Promise<void> {
  const part = file?.uri
    ? makeUploadFile(file, file.uri.split('/').pop() ?? '', 'application/octet-stream')
    : null;
  if (!part) return callback(null);
  const form = new FormData();
  form.append('type', type);
  form.append('name', name);
  // The phone's form takes the part as it is; its type only knows the browser's.
  form.append('file', part as unknown as Blob);
  callback(await callSignedIn('uploadFile', form));
}

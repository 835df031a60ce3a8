import { makeUploadFile, type UploadFile } from '@/platform/uploadFile';
import { serverConfig } from '@/settings';

import { getItem, setItem } from './storage';

export type { UploadFile };

/** The first asset of a picker's result. `file` is there in the browser only. */
export type PickedFile = {
  uri?: string;
  name?: string | null;
  fileName?: string | null;
  mimeType?: string | null;
  fileSize?: number;
  file?: Blob;
};

const octetStream = 'application/octet-stream';

/** The types that downloads are saved under. */
const downloadTypes: Record<string, string> = {
  pdf: 'application/pdf',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
};

const uploadTypes: Record<string, string> = {
  ...downloadTypes,
  bmp: 'image/bmp',
  heic: 'image/heic',
  heif: 'image/heif',
  svg: 'image/svg+xml',
  tif: 'image/tiff',
  tiff: 'image/tiff',
  txt: 'text/plain',
  csv: 'text/csv',
  htm: 'text/html',
  html: 'text/html',
  json: 'application/json',
  xml: 'application/xml',
  rtf: 'application/rtf',
  zip: 'application/zip',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  ppt: 'application/vnd.ms-powerpoint',
  pptx: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  odt: 'application/vnd.oasis.opendocument.text',
  ods: 'application/vnd.oasis.opendocument.spreadsheet',
  mp3: 'audio/mpeg',
  m4a: 'audio/mp4',
  aac: 'audio/aac',
  ogg: 'audio/ogg',
  wav: 'audio/wav',
  mp4: 'video/mp4',
  m4v: 'video/x-m4v',
  mov: 'video/quicktime',
  webm: 'video/webm',
  '3gp': 'video/3gpp',
};

const lookUp = (table: Record<string, string>, extension: string | undefined) =>
  (extension && Object.hasOwn(table, extension.toLowerCase()) && table[extension.toLowerCase()]) ||
  octetStream;

export const getDownloadType = (extension?: string) => lookUp(downloadTypes, extension);

/** The ending of a file's own name. It can become part of another name: only a few letters and digits count. */
export const endingOf = (name: string): string | undefined => /\.([A-Za-z0-9]{1,10})$/.exec(name)?.[1];

/** The ending of the file that an address names. */
export function getFileExtention(address: string): string | undefined {
  const path = address.replace(/^[a-z][a-z\d+.-]*:\/\/[^/?#]*/i, '').replace(/[?#].*$/s, '');
  return endingOf(path.slice(path.lastIndexOf('/') + 1));
}

/** A picked name as it may stand in a stored path: it names one file and leads nowhere else. */
export function safeFileName(name: string): string {
  // oxlint-disable-next-line no-control-regex -- control characters are what must go
  const clean = name.replace(/[/\\\u0000-\u001f\u007f-\u009f]/g, '');
  return clean.replace(/^(\s*\.\.)+/, '') || 'upload';
}

/**
 * A name for a file that is saved on the phone: Android refuses some signs in its shared folders, and its download
 * manager reads the name as part of an address, which ends at a "#" and spells signs with a "%".
 */
export const savedFileName = (name: string): string =>
  safeFileName(name).replace(/%[\da-f]{2}|["#%*:<>?|]/gi, '_');

/** The file part for a GraphQL upload; none when there is nothing to send. */
export function generateRNFile(picked?: PickedFile | null, name?: string | null): UploadFile | null {
  if (!picked?.uri) return null;
  const partName = safeFileName(name ?? picked.name ?? 'upload');
  const type = picked.mimeType || lookUp(uploadTypes, endingOf(partName));
  return makeUploadFile({ uri: picked.uri, file: picked.file }, partName, type);
}

/** The path under which the server keeps an uploaded file, or its address in the object store. */
export function getChatFileUrl(type: string, id: string, fileName: string, absolute = false): string {
  const path = `chat/${type}/${id}/${fileName}`;
  return absolute ? serverConfig.uploadUrl + path : path;
}

/** The stamp of a stored file: phones keep pictures by their address, also that of a deleted one of its name. */
export const stampOf = (createdAt: string | null | undefined) => createdAt?.replaceAll(/\D/g, '');

/**
 * The address under which a stored file is asked for. Stored names are kept as picked, so the signs that an address
 * would take for its own are written out here. A stamp keeps caches from answering with an older file.
 */
export function getRequestUrl(address: string, stamp?: string): string {
  const chat = `${serverConfig.uploadUrl}chat/`;
  const path = address.startsWith(chat)
    ? chat + address.slice(chat.length).replace(/[%?#\s]/g, encodeURIComponent)
    : address;
  return stamp ? `${path}?t=${stamp}` : path;
}

type TreeUser = { UserName?: string | null; Hierarchy?: { ParentPath?: string | null } | null };

/** User names from the top of the referral tree down to the user. */
export function getUserList(user?: TreeUser | null): string[] {
  if (!user?.Hierarchy) return [];
  const above = (user.Hierarchy.ParentPath ?? '').split('.').filter((name) => name && name !== 'root');
  return user.UserName ? [...above, user.UserName] : above;
}

/** Who can be mentioned in a lead's chat: the branches of its owner and of its referrer. */
export const getHierUserNames = (
  lead?: { Owner?: TreeUser | null; Referrer?: TreeUser | null } | null,
): string[] => [...new Set([...getUserList(lead?.Owner), ...getUserList(lead?.Referrer)])];

const STORE = 'unansweredFiles';
/** By what the user has picked and where it goes: the name under which it went out without an answer. */
let unanswered: Promise<Record<string, string>> | undefined;

/**
 * Sends a file, and after a lost answer under the same name again, also when it is picked anew or the app was closed:
 * it may be stored already, and under another name it would stand there twice. `makeName` is told the names that may
 * be taken in the same way.
 */
export async function sendUnderOneName(
  file: string,
  makeName: (inDoubt: readonly string[]) => string,
  send: (FileName: string) => Promise<unknown>,
): Promise<void> {
  unanswered ??= getItem<Record<string, string>>(STORE).then((kept) => kept ?? {});
  const names = await unanswered;
  const FileName = (names[file] ??= makeName(Object.values(names)));
  await setItem(STORE, names);
  let isAnswered = true;
  try {
    await send(FileName);
  } catch (error) {
    isAnswered = !(error as { unanswered?: boolean }).unanswered;
    throw error;
  } finally {
    if (isAnswered) delete names[file];
    await setItem(STORE, names);
  }
}

// No screen uses what follows.

export const generateRNFileFromUri = (uri?: string | null, name?: string | null): UploadFile | null =>
  generateRNFile(uri ? { uri, name } : null, name);

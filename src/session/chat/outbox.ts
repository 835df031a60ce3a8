import { makeVar } from '@apollo/client';

import { getMutationFromObj } from '@/graphql/builder';
import { client } from '@/graphql/client';
import { isUnanswered } from '@/graphql/transport';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { ME } from '@/utils/me';
import { getPrefName } from '@/utils/savedForms';
import { getItem, removeItem, setItem } from '@/utils/storage';
import { GetErrValue } from '@/utils/string';
import { generateRNFile, getChatFileUrl, type UploadFile } from '@/utils/uploads';

import { getSessionNumber, whenSessionEnds } from '../session';
import { isOpen, type Socket } from '../socket';
import { draftOf, returnToDraft } from './drafts';
import { isSame, keyOf, type ChatMessage, type Place, type Unsent } from './message';
import { PATIENCE, renewConnection, requestPage } from './pages';

type UploadVariables = { Id: string; Name: string; MsgData: string; File: UploadFile };

const UPLOADDOC = getMutationFromObj<unknown, UploadVariables>('UploadDoc', null, null, {
  Id: 'Id',
  Name: 'String',
  MsgData: 'String',
  File: 'Upload',
});

/** "waiting" for a connection, or "sent" and not yet among the conversation's messages. */
export type Outgoing = {
  message: Unsent;
  upload?: UploadFile;
  state: 'waiting' | 'sending' | 'sent' | 'failed';
  tries: number;
};

// A name of the saved forms: another user who signs in on this phone finds none of it.
const STORE = getPrefName('chatOutbox');
const TRIES = 2;

/** Everything written that the server hasn't confirmed. It outlives the screens, and the app's end. */
export const outbox = makeVar<readonly Outgoing[]>([]);

/** Where the phone has the files that it sent, by stored name: they needn't come back over a weak network first. */
const copies = new Map<string, string>();
export const copyOf = (file: string): string | undefined => copies.get(file);

let link: Socket | undefined;
let restored: Promise<void> | undefined;

whenSessionEnds(() => {
  link = undefined;
  restored = undefined;
  copies.clear();
  outbox([]);
});

const find = (message: Unsent) => outbox().find((item) => item.message === message);

const ready = () => (restored ??= restore());

async function keep() {
  const session = ready();
  await session;
  if (session !== restored) return;
  const items = outbox().filter(({ state }) => state !== 'sent');
  await (items.length ? setItem(STORE, { items }) : removeItem(STORE));
}

function set(items: readonly Outgoing[]) {
  outbox(items);
  void keep();
}

const change = (message: Unsent, changes: Partial<Outgoing>) =>
  set(outbox().map((item) => (item.message === message ? { ...item, ...changes } : item)));

export const discard = (message: Unsent): void => set(outbox().filter((item) => item.message !== message));

/** Puts a message that didn't get through back into the bar, to be changed. */
export function takeBack(message: Unsent): void {
  const file = find(message)?.upload;
  if (file && draftOf(message).file) {
    showMessage({ message: i18n.t('Please send or remove the other file first'), type: 'danger' });
    return;
  }
  discard(message);
  void returnToDraft(message, { text: message.message ?? '', file });
}

/** Lets go of what has arrived. */
export function settle(message: ChatMessage): void {
  const item = outbox().find((sent) => isSame(sent.message, message));
  if (item) discard(item.message);
}

/** A file of the last run. A browser has forgotten it by now, and a phone may have cleared it away. */
async function refind({ uri, name, type }: Partial<UploadFile> = {}): Promise<UploadFile | undefined> {
  if (!uri) return undefined;
  const { getFileInfo, whereNow } = await import('@/platform/files');
  const upload = generateRNFile({ uri: whereNow(uri), name, mimeType: type });
  if (!upload) return undefined;
  const { exists } = await getFileInfo(upload.uri).catch(() => ({ exists: false }));
  return exists ? upload : undefined;
}

async function restore() {
  const session = getSessionNumber();
  const kept = await getItem<{ items: Outgoing[] }>(STORE);
  if (!kept || session !== getSessionNumber()) return;
  const own = kept.items.filter(({ message }) => message.userId === ME()?.Id);
  const files = await Promise.all(own.map(({ upload }) => refind(upload)));
  if (session !== getSessionNumber()) return;
  const usable = own.flatMap((item, index): Outgoing[] => {
    const upload = files[index];
    if (!item.message.file || upload) return [{ ...item, upload, state: 'waiting', tries: 1 }];
    // The words to a file that is gone are still there.
    void returnToDraft(item.message, { text: item.message.message ?? '' });
    return [];
  });
  set([...usable, ...outbox()]);
}

function post(socket: Socket, { message, upload, tries }: Outgoing) {
  change(message, { state: 'sending', tries: tries + 1 });
  if (upload) {
    void uploadDoc(message, upload);
    return;
  }
  socket.emit('message', JSON.stringify(message));
  setTimeout(() => {
    const item = find(message);
    if (item?.state !== 'sending' || item.tries !== tries + 1) return;
    if (item.tries < TRIES) renewConnection(socket);
    else change(message, { state: 'failed' });
  }, PATIENCE);
}

async function uploadDoc(message: Unsent, File: UploadFile) {
  const { type, typeId: Id } = message;
  const file = message.file ?? '';
  copies.set(file, File.uri);
  const variables = {
    Id,
    Name: getChatFileUrl(type, Id, file),
    MsgData: JSON.stringify(message),
    File,
  };
  try {
    const { error } = await client.mutate({ mutation: UPLOADDOC, variables, context: { silent: true } });
    if (error) throw error;
    if (find(message)) change(message, { state: 'sent' });
    // At the top neither message covers what was sent.
    showMessage({ message: i18n.t('Document Uploaded Successfully!!'), type: 'success', position: 'top' });
  } catch (error) {
    const item = find(message);
    if (item && isUnanswered(error) && item.tries < TRIES) {
      // It may have arrived: the conversation tells, before a second try.
      change(message, { state: 'waiting' });
      return void sendAll(message);
    }
    if (item) change(message, { state: 'failed' });
    showMessage({ message: GetErrValue(error, i18n.t), type: 'danger', position: 'top' });
  }
}

const unsettled: Outgoing['state'][] = ['waiting', 'sent'];
const itemsOf = (place: Place) => outbox().filter(({ message }) => keyOf(message) === keyOf(place));

/**
 * Whether something sent before the connection broke did arrive is seen in the conversation. It is looked up before
 * a second try; false when that can't be known.
 */
async function settleArrived(socket: Socket, place: Place): Promise<boolean> {
  for (let skip = 0; ;) {
    const tried = itemsOf(place).filter(({ state, tries }) => tries > 0 && unsettled.includes(state));
    if (!tried.length) return true;
    // oxlint-disable-next-line no-await-in-loop -- each page tells whether another one is needed
    const page = await requestPage(socket, place, skip, PATIENCE);
    if (!page) return false;
    page.forEach(settle);
    const oldest = page.at(-1);
    if (!oldest || tried.every(({ message }) => message.createdAt > oldest.createdAt)) return true;
    skip += page.length;
  }
}

async function sendAll(place: Place) {
  const socket = link;
  if (!socket || !isOpen(socket)) return;
  const isKnown = await settleArrived(socket, place);
  for (const item of itemsOf(place)) {
    if (item.state !== 'waiting') continue;
    if (isKnown || !item.tries) post(socket, item);
    else if (isOpen(socket)) change(item.message, { state: 'failed' });
  }
}

async function resume() {
  await ready();
  const places = new Map(outbox().map(({ message }) => [keyOf(message), message]));
  await Promise.all([...places.values()].map(sendAll));
}

/** Sends what is waiting over this connection, and again after each break, for as long as the session lasts. */
export function connectOutbox(socket: Socket) {
  if (link === socket) return;
  link = socket;
  const interrupt = () => {
    for (const { message, state, upload } of outbox()) {
      if (state === 'sending' && !upload) change(message, { state: 'waiting' });
    }
  };
  interrupt();
  socket.on('disconnect', interrupt);
  socket.on('connect', () => void resume());
  socket.on('message', (text: string) => settle(JSON.parse(text) as ChatMessage));
  void resume();
}

/** Sends a message now, or as soon as there is a connection. */
export function send(message: Unsent, upload?: UploadFile): void {
  set([...outbox(), { message, upload, state: 'waiting', tries: 0 }]);
  void sendAll(message);
}

/** Tries a failed message once more. */
export function retry(message: Unsent): void {
  change(message, { state: 'waiting', tries: 1 });
  void sendAll(message);
}

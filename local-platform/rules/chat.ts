import { cleanPath } from '../engine/files';
import type { Draft, Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call, Upload } from '../engine/rules';
import { asInput, asList, asText, type Input } from '../engine/values';
import { liveAlerts } from './chat.alerts';
import { chatPeople, type Place } from './chat.people';
import { smallTalk } from './chat.talk';

const pageSize = 20;
const largest = 3_000_000;
const endings = /\.(jpe?g|png|gif|pdf|xlsx?|docx?|mp3)$/i;

const newestFirst = (a: Rec<'ChatEntry'>, b: Rec<'ChatEntry'>) =>
  (b.CreatedAt ?? '').localeCompare(a.CreatedAt ?? '');

/** Conversations and the inbox of conversations. */
export default function chat(api: Api) {
  const { db, files, mutation, onSocket, sendTo } = api;
  const { belongs, peopleOf } = chatPeople(db);

  const placeOf = ({ type, typeId }: Input): Place => ({ type: asText(type), typeId: asText(typeId) });
  const entriesOf = ({ type, typeId }: Place) =>
    db.where('ChatEntry', { TypeId: typeId, Type: type }).toSorted(newestFirst);

  /** A message in the app's own words. */
  function asMessage(entry: Rec<'ChatEntry'>) {
    const sender = db.get('User', entry.SenderId);
    const place = { type: entry.Type ?? '', typeId: entry.TypeId ?? '' };
    return {
      _id: entry.Id,
      username: sender?.UserName,
      userId: entry.SenderId,
      fullName: sender?.FullName,
      message: entry.Text ?? '',
      ...place,
      members: [...peopleOf(place)].map((id) => db.get('User', id)?.UserName),
      mentions: entry.Mentions ?? [],
      file: entry.File ?? null,
      product: entry.Product ?? undefined,
      contact: entry.Contact ?? undefined,
      createdAt: entry.SentAt ?? entry.CreatedAt,
      updatedAt: entry.CreatedAt,
      duration: entry.Duration ?? undefined,
    };
  }

  const tellAll = (place: Place, sender: string, data: object) => {
    for (const id of peopleOf(place).add(sender)) sendTo(id, 'message', JSON.stringify(data));
  };

  function markRead({ type, typeId }: Place, userId: string) {
    const key = { UserId: userId, Type: type, TypeId: typeId };
    const known = db.find('ChatReading', key);
    const ReadAt = new Date().toISOString();
    if (known) db.update('ChatReading', known.Id, { ReadAt });
    else db.insert('ChatReading', { ...key, ReadAt });
  }

  function post(given: Draft<'ChatEntry'>, place: Place, sender: string) {
    const entry = db.insert('ChatEntry', {
      ...given,
      SenderId: sender,
      Type: place.type,
      TypeId: place.typeId,
    });
    markRead(place, sender);
    tellAll(place, sender, asMessage(entry));
  }

  /** What the app says of a message; who sends it is known from the session. */
  function written(data: Input): Draft<'ChatEntry'> {
    const sentAt = asText(data.createdAt);
    return {
      Text: asText(data.message),
      Mentions: asList(data.mentions).map(asText),
      Product: asText(data.product) || null,
      Contact: asText(data.contact) || null,
      SentAt: Number.isNaN(Date.parse(sentAt)) ? new Date().toISOString() : sentAt,
    };
  }

  onSocket('getLatestMsg', (data, call, answer) => {
    const place = placeOf(data);
    if (!belongs(place, call)) return;
    const skip = Number(data.skip) || 0;
    const all = entriesOf(place);
    if (!skip) markRead(place, call.me.Id);
    answer('onGetLatestMsg', {
      msgSorted: all.slice(skip, skip + pageSize).map(asMessage),
      totalCount: all.length,
    });
  });

  onSocket('message', (data, call) => {
    const place = placeOf(data);
    const entry = written(data);
    if (entry.Text?.trim() && belongs(place, call)) post(entry, place, call.me.Id);
  });

  onSocket('delMsg', ({ ID }, call) => {
    const entry = db.get('ChatEntry', ID);
    if (!entry || entry.SenderId !== call.me.Id) return;
    const place = { type: entry.Type ?? '', typeId: entry.TypeId ?? '' };
    // Which file goes is read from the message, whatever path was sent along.
    if (entry.File) files.remove(`chat/${place.type}/${place.typeId}/${entry.File}`);
    db.remove('ChatEntry', entry.Id);
    tellAll(place, call.me.Id, { _id: entry.Id, isDel: true });
  });

  mutation('UploadDoc', ({ Id, Name, MsgData, File }, call) => {
    const data = asInput(JSON.parse(asText(MsgData) || '{}'));
    const place = placeOf(data);
    if (place.typeId !== Id || !belongs(place, call)) refuse('ERR_PERMISSION');
    const file = File as Upload | undefined;
    if (!file?.body?.length) return refuse('ERR_DOC_MISSING');
    if (file.body.length > largest) refuse('ERR_INVALID_FILE', 'The file is too large');
    const name = asText(data.file);
    const path = `chat/${place.type}/${place.typeId}/${name}`;
    if (Name !== path || cleanPath(path) !== path || name.includes('/') || !endings.test(name)) {
      refuse('ERR_INVALID_FILE');
    }
    files.put(path, file);
    const Duration = Number(data.duration) || null;
    post({ ...written(data), File: name, Duration }, place, call.me.Id);
    return true;
  });

  /** The conversations that somebody belongs to, each with its last message, the newest first. */
  function threadsOf(call: Call) {
    const last = new Map<string, Rec<'ChatEntry'>>();
    for (const entry of db.all('ChatEntry').toSorted(newestFirst)) {
      const key = `${entry.Type} ${entry.TypeId}`;
      if (!last.has(key)) last.set(key, entry);
    }
    return [...last.values()]
      .filter(({ Type, TypeId }) => peopleOf({ type: Type ?? '', typeId: TypeId ?? '' }).has(call.me.Id))
      .map((entry) => {
        const { Type, TypeId, CreatedAt } = entry;
        const reading = db.find('ChatReading', { UserId: call.me.Id, Type, TypeId });
        const message = asMessage(entry);
        return {
          _id: TypeId,
          author: message.username,
          message: [message],
          createdAt: message.createdAt,
          type: Type,
          read: entry.SenderId === call.me.Id || (reading?.ReadAt ?? '') >= (CreatedAt ?? ''),
        };
      });
  }

  onSocket('getChatBadges', (data, call, answer) => {
    const skip = Number(data.skip) || 0;
    const threads = threadsOf(call);
    answer('onBadge', {
      chatSorted: threads.slice(skip, skip + pageSize),
      totalCount: threads.length,
      unreadCount: threads.filter(({ read }) => !read).length,
    });
  });

  onSocket('markAsRead', (_data, call) => {
    for (const { _id, type } of threadsOf(call)) {
      markRead({ type: type ?? '', typeId: _id ?? '' }, call.me.Id);
    }
  });

  const addAlert = liveAlerts(api);
  smallTalk(api, { peopleOf, post, addAlert });
}

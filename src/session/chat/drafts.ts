import { makeVar } from '@apollo/client';
import { useReactiveVar } from '@apollo/client/react';
import { useEffect } from 'react';

import { getPrefName } from '@/utils/savedForms';
import { getItem, removeItem, setItem } from '@/utils/storage';
import { joined } from '@/utils/string';
import type { UploadFile } from '@/utils/uploads';

import { whenSessionEnds } from '../session';
import { keyOf, type Place } from './message';

/** What stands in a conversation's bar and isn't sent yet. */
type Draft = { text: string; file?: UploadFile };
type Texts = Record<string, string>;

// A name of the saved forms: another user who signs in on this phone finds none of it.
const STORE = getPrefName('chatDrafts');
const REST = 400;

const empty: Draft = { text: '' };
/** By conversation. The phone keeps the texts; a picked file stays for as long as the app runs. */
const drafts = makeVar<Readonly<Record<string, Draft>>>({});
let restored: Promise<void> | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

whenSessionEnds(() => {
  clearTimeout(timer);
  restored = undefined;
  drafts({});
});

async function restore() {
  const kept = await getItem<{ texts: Texts }>(STORE);
  const texts = Object.entries(kept?.texts ?? {}).map(([key, text]) => [key, { text }] as const);
  drafts({ ...Object.fromEntries(texts), ...drafts() });
}

const ready = () => (restored ??= restore());

async function keep() {
  await ready();
  const texts = Object.fromEntries(
    Object.entries(drafts()).flatMap(([key, { text }]) => (text ? [[key, text]] : [])),
  );
  await (Object.keys(texts).length ? setItem(STORE, { texts }) : removeItem(STORE));
}

export const draftOf = (place: Place): Draft => drafts()[keyOf(place)] ?? empty;

export function setDraft(place: Place, changes: Partial<Draft>): void {
  const draft = { ...draftOf(place), ...changes };
  drafts({ ...drafts(), [keyOf(place)]: draft });
  clearTimeout(timer);
  // What was sent must not be found here again after the app's end.
  timer = setTimeout(() => void keep(), draft.text ? REST : 0);
}

/** Gives words and a file back to the bar. What stands there by now stays, below them. */
export async function returnToDraft(place: Place, { text, file }: Draft): Promise<void> {
  await ready();
  const now = draftOf(place);
  setDraft(place, { text: joined('\n', text, now.text), file: now.file ?? file });
}

export function useDraft(place: Place): Draft {
  useEffect(() => void ready(), []);
  return useReactiveVar(drafts)[keyOf(place)] ?? empty;
}

import { makeVar } from '@apollo/client';
import { useReactiveVar } from '@apollo/client/react';
import { useEffect } from 'react';

import { whenSessionEnds } from '@/session/session';
import { getPrefName } from '@/utils/savedForms';
import { getItem, removeItem, setItem } from '@/utils/storage';

import { keyOf, type Place } from './message';

type Texts = Readonly<Record<string, string>>;

// A name of the saved forms: another user who signs in on this phone finds none of it.
const STORE = getPrefName('chatDrafts');
const REST = 400;

/** What is typed and not sent yet, by conversation. An emptied text stays as such until the app ends. */
const drafts = makeVar<Texts>({});
let restored: Promise<unknown> | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

whenSessionEnds(() => {
  clearTimeout(timer);
  restored = undefined;
  drafts({});
});

const restore = () =>
  (restored ??= getItem<{ texts: Texts }>(STORE).then((kept) => drafts({ ...kept?.texts, ...drafts() })));

async function keep() {
  await restore();
  const texts = Object.fromEntries(Object.entries(drafts()).filter(([, text]) => text));
  await (Object.keys(texts).length ? setItem(STORE, { texts }) : removeItem(STORE));
}

export function setDraft(place: Place, text: string): void {
  drafts({ ...drafts(), [keyOf(place)]: text });
  clearTimeout(timer);
  timer = setTimeout(() => void keep(), REST);
}

/** Gives words back to the field without touching what stands there. */
export async function addToDraft(place: Place, text: string): Promise<void> {
  await restore();
  setDraft(place, [drafts()[keyOf(place)], text].filter(Boolean).join(' '));
}

export function useDraft(place: Place): string {
  useEffect(() => void restore(), []);
  return useReactiveVar(drafts)[keyOf(place)] ?? '';
}

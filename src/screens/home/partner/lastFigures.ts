import { whenSessionEnds } from '@/session/session';
import { getItem, removeItem, setItem } from '@/utils/storage';

import type { Figures } from './useFigures';

type Kept = { owner: string; figures: Figures };

const KEY = 'homeFigures';
let kept: Kept | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

/** Reads what the dashboard showed in the last run, for its first picture. */
export async function restoreFigures(): Promise<void> {
  const stored = kept ?? (await getItem<Kept>(KEY));
  if (typeof stored === 'object' && stored?.figures) kept ??= stored;
}

export const lastFigures = (owner: string | undefined): Partial<Figures> =>
  kept && kept.owner === owner ? kept.figures : {};

/** The figures come one by one: they are written once they have settled. */
export function keepFigures(owner: string, figures: Figures): void {
  kept = { owner, figures };
  clearTimeout(timer);
  timer = setTimeout(() => void setItem(KEY, kept), 200);
}

whenSessionEnds(() => {
  clearTimeout(timer);
  kept = undefined;
  void removeItem(KEY);
});

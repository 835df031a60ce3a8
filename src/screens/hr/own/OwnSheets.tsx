import { useState, type SetStateAction } from 'react';

import { lazyPart } from '@/components/navigation/lazyScreen';
import { useKept, whereabouts } from '@/entries/useKept';

import type { OwnSheet } from './DayActions';
import type { SheetsProps } from './Sheets';

const Sheets = lazyPart(
  () => import('./Sheets'),
  () => null,
);

/** Which one is open, also when the phone has ended the app over it. */
export function useOwnSheet() {
  const [{ sheet }, setKept] = useKept<{ sheet?: OwnSheet }>(() => ({ sheet: undefined }), whereabouts);
  const setSheet = (next: SetStateAction<OwnSheet | undefined>) =>
    setKept((held) => ({ sheet: typeof next === 'function' ? next(held.sheet) : next }));
  return [sheet, setSheet] as const;
}

/** The sheets come with the first that is opened, and then keep what was typed. */
export function OwnSheets(props: SheetsProps) {
  const [used, setUsed] = useState(false);
  if (props.sheet && !used) setUsed(true);
  return used ? <Sheets {...props} /> : null;
}

import { useState } from 'react';

import { lazyPart } from '@/components/navigation/lazyScreen';

import type { SheetsProps } from './Sheets';

const Sheets = lazyPart(
  () => import('./Sheets'),
  () => null,
);

/** The sheets come with the first that is opened, and then keep what was typed. */
export function OwnSheets(props: SheetsProps) {
  const [used, setUsed] = useState(false);
  if (props.sheet && !used) setUsed(true);
  return used ? <Sheets {...props} /> : null;
}

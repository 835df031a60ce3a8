import { lazy, Suspense, useState } from 'react';

import type { SheetsProps } from './Sheets';

const Sheets = lazy(() => import('./Sheets'));

/** The sheets come with the first that is opened, and then keep what was typed. */
export function OwnSheets(props: SheetsProps) {
  const [used, setUsed] = useState(false);
  if (props.sheet && !used) setUsed(true);
  return used ? (
    <Suspense fallback={null}>
      <Sheets {...props} />
    </Suspense>
  ) : null;
}

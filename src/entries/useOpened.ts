import { useCallback } from 'react';

import { useKept, whereabouts } from './useKept';

/**
 * What is open over a page: the subject of a panel, a form or a sheet. Each opening is one of its own, so an answer that
 * comes late closes only the one that asked, also when the same subject is open again. What was entered there comes back
 * with the app, so it opens again, too.
 */
export function useOpened<Subject>(first?: Subject) {
  const [{ opening }, setOpening] = useKept<{ opening?: { subject: Subject } }>(
    () => ({ opening: first === undefined ? undefined : { subject: first } }),
    whereabouts,
  );
  const open = useCallback((subject: Subject) => setOpening({ opening: { subject } }), [setOpening]);
  const close = () => setOpening((latest) => (latest.opening === opening ? { opening: undefined } : latest));
  return { opened: opening?.subject, open, close };
}

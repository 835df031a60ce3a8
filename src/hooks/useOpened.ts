import { useCallback, useState } from 'react';

/**
 * What is open over a page: the subject of a panel, a form or a sheet. Each opening is one of its own, so an answer that
 * comes late closes only the one that asked, also when the same subject is open again.
 */
export function useOpened<Subject>(first?: Subject) {
  const [opening, setOpening] = useState<{ subject: Subject } | undefined>(
    first === undefined ? undefined : { subject: first },
  );
  const open = useCallback((subject: Subject) => setOpening({ subject }), []);
  const close = () => setOpening((latest) => (latest === opening ? undefined : latest));
  return { opened: opening?.subject, open, close };
}

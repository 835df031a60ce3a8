import { useCallback, useState } from 'react';

/** For a list in which one row at most is open: `toggle` opens a row in place of the other, or closes it. */
export function useOneOpen<Key>() {
  const [openKey, setOpenKey] = useState<Key>();
  const toggle = useCallback((key: Key) => setOpenKey((open) => (open === key ? undefined : key)), []);
  return [openKey, toggle, setOpenKey] as const;
}

import { createContext, useEffect, useRef } from 'react';

/** Around a wizard's step, with all that it opens: whether the user is at it. */
export const StepContext = createContext<{ readonly current: boolean }>({ current: true });

/** For an answer that comes late: whether the sheet, the form or the step that asked is still there. */
export function useShown() {
  const shown = useRef(false);
  useEffect(() => {
    shown.current = true;
    return () => {
      shown.current = false;
    };
  }, []);
  return shown;
}

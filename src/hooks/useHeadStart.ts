import { startTransition, useEffect, useState } from 'react';

/** What is seen first has the phone to itself for so many milliseconds. */
const HEAD_START = 300;

/** True some moments after `standing`: then the rest may be drawn. */
export function useHeadStart(standing: boolean): boolean {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    if (!standing) return undefined;
    const timer = setTimeout(() => startTransition(() => setIsOver(true)), HEAD_START);
    return () => clearTimeout(timer);
  }, [standing]);
  return isOver;
}

import { startTransition, useCallback, useEffect, useRef, useState } from 'react';

/** What is seen first has the phone to itself for so many milliseconds. */
const HEAD_START = 300;

/** False until some moments after `stands` is called: then the rest may be drawn. Nothing is drawn again before. */
export function useStanding(): [isOver: boolean, stands: () => void] {
  const [isOver, setIsOver] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const stands = useCallback(() => {
    timer.current ??= setTimeout(() => startTransition(() => setIsOver(true)), HEAD_START);
  }, []);
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      timer.current = undefined;
    },
    [],
  );
  return [isOver, stands];
}

/** True some moments after `standing`: then the rest may be drawn. */
export function useHeadStart(standing: boolean): boolean {
  const [isOver, stands] = useStanding();
  useEffect(() => {
    if (standing) stands();
  }, [standing, stands]);
  return isOver;
}

import { useEffect, useState, type ComponentType } from 'react';

import { whenIdle } from './idle';

const nextTry = 5000;

type Props<P> = P & {
  load: () => Promise<{ default: ComponentType<P> }>;
  /** The user waits for it. */
  now?: boolean;
};

/** Draws a piece that the first screen can do without: it is fetched once that screen is at rest, or `now`. */
export function Later<P extends object>({ load, now = false, ...props }: Props<P>) {
  const [Piece, setPiece] = useState<ComponentType<P>>();
  useEffect(() => {
    let gone = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const fetchPiece = async () => {
      try {
        const { default: Fetched } = await load();
        if (!gone) setPiece(() => Fetched);
      } catch {
        // A weak network costs an extra for a while, not the app.
        if (!gone) timer = setTimeout(() => void fetchPiece(), nextTry);
      }
    };
    let stop = () => {};
    if (now) void fetchPiece();
    else stop = whenIdle(() => void fetchPiece());
    return () => {
      gone = true;
      clearTimeout(timer);
      stop();
    };
  }, [load, now]);
  return Piece ? <Piece {...(props as unknown as P)} /> : null;
}

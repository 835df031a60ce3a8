import { useEffect, useState, type ComponentType } from 'react';

import { whenIdle } from './idle';

type Props<P> = P & { load: () => Promise<{ default: ComponentType<P> }> };

/** Draws a piece that the first screen can do without: it is fetched once that screen is at rest. */
export function Later<P extends object>({ load, ...props }: Props<P>) {
  const [Piece, setPiece] = useState<ComponentType<P>>();
  useEffect(() => {
    let gone = false;
    const stop = whenIdle(() => {
      load().then(
        (module) => !gone && setPiece(() => module.default),
        // A lost connection costs an extra, not the app.
        () => {},
      );
    });
    return () => {
      gone = true;
      stop();
    };
  }, [load]);
  return Piece ? <Piece {...(props as unknown as P)} /> : null;
}

import { memo, type ReactNode } from 'react';

type Props = { shown: boolean; children: ReactNode };

/** Keeps what is on its way out of sight as it was: newer answers may lack what it was built on. */
export const Still = memo(
  function Still({ children }: Props) {
    return children;
  },
  (_before, { shown }) => !shown,
);

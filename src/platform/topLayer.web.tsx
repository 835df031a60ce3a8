import type { ReactNode } from 'react';
import { Modal } from 'react-native';

import { useCover } from './presentations';

/** In the browser the newest dialog stands on top. */
export function TopLayer({ children }: { children: ReactNode }) {
  useCover();
  return (
    <Modal transparent onRequestClose={() => {}}>
      {children}
    </Modal>
  );
}

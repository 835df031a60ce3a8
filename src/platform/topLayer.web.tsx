import type { ReactNode } from 'react';
import { Modal } from 'react-native';

/** In the browser the newest dialog stands on top. */
export const TopLayer = ({ children }: { children: ReactNode }) => (
  <Modal transparent onRequestClose={() => {}}>
    {children}
  </Modal>
);

import type { ReactNode } from 'react';
import { Modal, Platform } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

import { useCover } from './presentations';

/**
 * Draws above everything, the dialogs that are open included. No back button closes it. An iPhone shows one dialog
 * at a time, so the layer is something else there; other phones put their newest dialog on top.
 */
export function TopLayer({ children }: { children: ReactNode }) {
  useCover();
  return Platform.OS === 'ios' ? (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal>{children}</FullWindowOverlay>
  ) : (
    <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={() => {}}>
      {children}
    </Modal>
  );
}

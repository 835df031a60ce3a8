import { createContext, use, useEffect, useMemo, useState, type ComponentType, type ReactNode } from 'react';

import { whenSessionEnds } from '@/session/session';
import { NotificationService, type Notice } from '@/utils/notificationService';

import type { NotificationModalProps } from './NotificationModal';

type Controls = { showNotification: (notice: Notice) => void; hideNotification: () => void };

const NotificationContext = createContext<Controls | null>(null);
const hidden = { visible: false, title: '', message: '', imageUrl: undefined, onViewPress: undefined };

/** Holds the notice that a push message puts over whatever screen is open. */
export function NotificationProvider({ children }: { children: ReactNode }) {
  const [notice, setNotice] = useState<Notice & { visible: boolean }>(hidden);
  const [Card, setCard] = useState<ComponentType<NotificationModalProps>>();

  const controls = useMemo<Controls>(
    () => ({
      showNotification: ({ title, message, imageUrl, onViewPress }) => {
        setNotice({ visible: true, title, message, imageUrl, onViewPress });
        // The card and its animation are fetched with the first notice.
        import('./NotificationModal').then(
          (module) => setCard(() => module.NotificationModal),
          () => {},
        );
      },
      hideNotification: () => setNotice(hidden),
    }),
    [],
  );
  useEffect(() => NotificationService.setShowNotification(controls.showNotification), [controls]);
  useEffect(() => whenSessionEnds(controls.hideNotification), [controls]);

  return (
    <NotificationContext value={controls}>
      {children}
      {Card && <Card {...notice} onClose={controls.hideNotification} />}
    </NotificationContext>
  );
}

// No screen uses what follows.

/** Shows and hides the notice from a component below the provider. */
export function useNotification(): Controls {
  const controls = use(NotificationContext);
  if (!controls) throw new Error('useNotification must be used within NotificationProvider');
  return controls;
}

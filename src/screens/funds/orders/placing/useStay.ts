import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useHoldScreen } from '@/hooks/useHoldScreen';
import { useNav } from '@/hooks/useNav';
import { useBeforeLeaving } from '@/hooks/useTyped';
import { Alert } from '@/platform/alert';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { STILL_SENDING } from '@/utils/plainWords';
import { workBeside } from '@/utils/resting';
import { joined } from '@/utils/string';

import { describe, figuresOf, type Order } from './useOrder';

export type Stay = {
  busy: boolean;
  during: <Result>(task: () => Promise<Result>) => Promise<Result>;
  /** Remembers an order that was placed, with its payment page. */
  note: (order: Order, url?: string) => void;
  /** Starts an order; after one that was noted, only when the user says that they want another. */
  once: (order: () => unknown) => unknown;
};

/** For whoever wants to leave while an order is on its way. */
export const tellSending = () => showMessage({ message: i18n.t(STILL_SENDING) });

function useRepeatGuard(): Pick<Stay, 'note' | 'once'> {
  const { t } = useTranslation();
  const nav = useNav();
  const placed = useRef<{ url?: string; about: string }>(undefined);
  return {
    note: (placedOrder, url) => {
      const { order, amount } = describe(placedOrder);
      placed.current = { url, about: joined(' · ', order, figuresOf({ amount, at: Date.now() })) };
    },
    once: (order) => {
      if (!placed.current) return order();
      const { url, about } = placed.current;
      const again = () => {
        placed.current = undefined;
        void workBeside(order);
      };
      const question = `${t('You have already placed an order here.')}\n${about}`;
      return Alert.alert(t('Place another order?'), question, [
        { text: t('Cancel'), style: 'cancel' },
        { text: t('Order again'), style: 'destructive', onPress: again },
        ...(url ? [{ text: t('Open its payment'), onPress: () => nav.navigate('WebView', { url }) }] : []),
      ]);
    },
  };
}

/** Nobody leaves the screen while an order is on its way: its answer holds the only link to pay with. */
export function useStay(): Stay {
  useHoldScreen();
  const guard = useRepeatGuard();
  const [busy, setBusy] = useState(false);
  // The screen's own move follows the answer before the next drawing.
  const running = useRef(false);
  useBeforeLeaving((event) => {
    if (!running.current) return;
    event.preventDefault();
    tellSending();
  });
  const mark = (now: boolean) => {
    running.current = now;
    setBusy(now);
  };
  return {
    ...guard,
    busy,
    during: (task) => {
      mark(true);
      return task().finally(() => mark(false));
    },
  };
}

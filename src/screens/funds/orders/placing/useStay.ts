import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useHoldScreen } from '@/hooks/useHoldScreen';
import { useNav } from '@/hooks/useNav';
import { Alert } from '@/platform/alert';

export type Stay = {
  busy: boolean;
  during: <Result>(task: () => Promise<Result>) => Promise<Result>;
  /** Remembers an order that was placed, with its payment page. */
  note: (url?: string) => void;
  /** Starts an order; after one that was noted, only when the user says that they want another. */
  once: (order: () => unknown) => unknown;
};

function useRepeatGuard(): Pick<Stay, 'note' | 'once'> {
  const { t } = useTranslation();
  const nav = useNav();
  const placed = useRef<{ url?: string }>(undefined);
  return {
    note: (url) => {
      placed.current = { url };
    },
    once: (order) => {
      if (!placed.current) return order();
      const { url } = placed.current;
      const again = () => {
        placed.current = undefined;
        void order();
      };
      return Alert.alert(t('Place another order?'), t('You have already placed an order here.'), [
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
  const navigation = useNavigation();
  const [busy, setBusy] = useState(false);
  // The screen's own move follows the answer before the next drawing.
  const running = useRef(false);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (running.current) event.preventDefault();
      }),
    [navigation],
  );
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

import { NavigationRouteContext } from '@react-navigation/native';
import { use } from 'react';
import { useTranslation } from 'react-i18next';

import { forgetTyped } from '@/entries/typed';
import { useStayOffline } from '@/entries/useStayOffline';
import { delayClosing } from '@/entries/useTyped';
import type { Failure, Outcome } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { Alert } from '@/platform/alert';
import { ME } from '@/utils/me';
import { keepOrder, readOrders, type PlacedOrder } from '@/utils/placedOrders';
import { ONLY_THE_FIRST } from '@/utils/plainWords';
import { joined } from '@/utils/string';

import { paymentAddress } from '../../shared/orders/input';
import { figuresOf, isSameOrder, openingOf } from './words';

/** He wants no other. */
const declined: Failure = {
  ok: false,
  code: '',
  unanswered: false,
  error: new Error(ONLY_THE_FIRST),
};

/**
 * Places an order and remembers it, with the page to pay on. The same order of the last day, from whichever screen and
 * whichever run of the app, is placed once more only when the user says that he wants another.
 */
export function useOnce() {
  const { t } = useTranslation();
  const nav = useNav();
  const routeKey = use(NavigationRouteContext)?.key;
  useStayOffline();

  const wantsAnother = (placed: PlacedOrder) =>
    new Promise<boolean>((resolve) => {
      const { label, kind, url, at } = placed;
      const open = () => {
        resolve(false);
        // What he has entered here is that order.
        if (routeKey) forgetTyped(routeKey);
        if (url) nav.navigate('WebView', { url });
      };
      Alert.alert(
        t(kind === 'Mandate' ? 'Register another mandate?' : 'Place another order?'),
        `${t('You have already sent this one.')}\n${joined(' · ', label, figuresOf({ at }))}`,
        [
          { text: t('Cancel'), style: 'cancel', onPress: () => resolve(false) },
          { text: t('Yes, another one'), style: 'destructive', onPress: () => resolve(true) },
          ...(url ? [{ text: t(openingOf(kind)), onPress: open }] : []),
        ],
      );
    });

  return async <Data extends object>(
    order: Omit<PlacedOrder, 'url' | 'at'>,
    place: () => Promise<Outcome<Data>>,
  ): Promise<Outcome<Data>> => {
    const userId = ME()?.Id;
    const placed = (await readOrders()).find(({ parts }) => isSameOrder(parts, order.parts));
    if (placed && !(await wantsAnother(placed))) return declined;
    const outcome = await delayClosing(routeKey, place());
    const [answer] = outcome.ok ? Object.values(outcome.data) : [];
    if (answer) await keepOrder({ ...order, url: paymentAddress(answer) || undefined }, userId);
    return outcome;
  };
}

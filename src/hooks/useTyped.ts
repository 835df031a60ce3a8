import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, use, useEffect, useId } from 'react';
import { useTranslation } from 'react-i18next';

import { Alert } from '@/platform/alert';
import { forgetTyped, holdsTyped, noteTyped } from '@/utils/typed';

/** Around fields that keep their texts while they are out of sight: in a step of a wizard, in a folded group. */
export const TypedLasts = createContext(false);

/**
 * For a text box or a file: tells its screen of what is in it, so that the back button does not drop it unasked.
 */
export function useNoteTyped() {
  const routeKey = use(NavigationRouteContext)?.key;
  const field = useId();
  const lasts = use(TypedLasts);
  useEffect(() => {
    if (routeKey && !lasts) return () => forgetTyped(routeKey, field);
  }, [routeKey, lasts, field]);
  return (entry: string | object) => {
    if (routeKey) noteTyped(routeKey, field, entry);
  };
}

/** Runs the action, after a question if the screen holds typed texts that were not sent. */
export function useDiscard() {
  const routeKey = use(NavigationRouteContext)?.key;
  const { t } = useTranslation();
  return (action: () => void) => {
    if (!routeKey || !holdsTyped(routeKey)) return action();
    const discard = () => {
      forgetTyped(routeKey);
      action();
    };
    Alert.alert(t('Discard your changes?'), t('What you entered has not been saved.'), [
      { text: t('Cancel'), style: 'cancel' },
      { text: t('Discard'), style: 'destructive', onPress: discard },
    ]);
  };
}

import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef } from 'react';

import { PlaceContext } from '@/platform/presentations';
import { OpenForm, showForm, type Versions } from '@/utils/clashes';

/**
 * For whatever holds the entries of a form that a record can change under: `useCorrection` finds it by its place. `settle`
 * takes what stands in it for its record, and `known` is that as its user knew it when the phone ended the app.
 */
export function useOpenForm(read: () => Versions, settle: () => void, known?: object) {
  const routeKey = use(NavigationRouteContext)?.key;
  const place = use(PlaceContext);
  const readNow = useEffectEvent(read);
  const settleNow = useEffectEvent(settle);
  const first = useRef(known);
  const form = useRef<OpenForm>(undefined);
  useEffect(() => {
    form.current = new OpenForm(
      { routeKey, place },
      () => readNow(),
      () => settleNow(),
      first.current,
    );
    return showForm(form.current);
  }, [routeKey, place]);
  useEffect(() => form.current?.look());
}

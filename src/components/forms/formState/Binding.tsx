import { useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';

import type { FormStore } from './store';
import type { FieldBinding, FieldRender } from './types';

type Props = Omit<Parameters<FieldBinding>[0], 'control'> & { control: { store: FormStore } };

/** Binds one field to a form of this library. It is drawn again when its own value or message changes. */
export function Binding({ control: { store }, name, rules, defaultValue, render }: Props) {
  const [start] = useState(defaultValue);
  const value = useSyncExternalStore(store.subscribe, () => store.valueOf(name, start));
  const message = useSyncExternalStore(store.subscribe, () => store.messageOf(name));
  const starts = useSyncExternalStore(store.subscribe, () => store.starts);

  const latest = useRef({ rules, defaultValue });
  useLayoutEffect(() => {
    latest.current = { rules, defaultValue };
  });
  // A default that comes with the screen's data counts too. One made on each drawing, such as "now", is no news.
  const offered = defaultValue instanceof Date || JSON.stringify(defaultValue ?? '');
  useLayoutEffect(() => {
    store.register(name, latest.current);
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- each fresh start asks for it again
  }, [store, name, starts, offered]);

  const field: FieldRender<unknown> = {
    field: {
      value,
      onChange: (next) => store.setValue(name, next),
      onBlur: () => store.setBlur(name),
    },
    fieldState: { error: message === undefined ? undefined : { message } },
  };
  return render(field);
}

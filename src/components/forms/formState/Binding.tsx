import { useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';

import type { FormStore } from './store';
import type { FieldBinding, FieldRender } from './types';
import { MessageContext, usePause } from './usePause';
import { defaultKey } from './validate';

type Props = Omit<Parameters<FieldBinding>[0], 'control'> & {
  control: { store: FormStore };
};

/** Binds one field to a form of this library. It is drawn again when its own value or message changes. */
export function Binding({ control: { store }, name, label, write, rules, defaultValue, render }: Props) {
  const [start] = useState(defaultValue);
  const value = useSyncExternalStore(store.subscribe, () => store.valueOf(name, start));
  const isWrong = useSyncExternalStore(store.subscribe, () => store.isWrong(name));
  const isInvalid = useSyncExternalStore(store.subscribe, () => store.isInvalid(name));
  const { paused, message } = usePause({ value, isInvalid, isWrong }, store.pause);
  const complaint = useSyncExternalStore(store.subscribe, () => store.messageOf(name, paused));
  const starts = useSyncExternalStore(store.subscribe, () => store.starts);

  const latest = useRef({ rules, defaultValue });
  useLayoutEffect(() => {
    // A field without rules leaves alone those that another binding of its value has brought.
    if (rules ?? latest.current.rules) store.setRules(name, rules);
    latest.current = { rules, defaultValue };
    if (label) store.clashes.wordings.set(name, { label, write });
  });
  // A default that comes with the screen's data counts too.
  const offered = defaultKey(defaultValue);
  useLayoutEffect(() => {
    store.register(name, latest.current);
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- each fresh start asks for it again
  }, [store, name, starts, offered]);

  const field: FieldRender<unknown> = {
    field: {
      value,
      onChange: (next) => store.enter(name, next),
      onBlur: () => store.setBlur(name),
    },
    fieldState: { error: complaint === undefined ? undefined : { message: complaint } },
  };
  return <MessageContext value={message}>{render(field)}</MessageContext>;
}

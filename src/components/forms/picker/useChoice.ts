import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import { useDebounce } from '@/hooks/useTapLock';
import { getValForKey } from '@/utils/string';

import { chosenKey, isSameKey, listOf, type Settings, type Values } from './settings';

/** What is chosen while a list is open, and what a tap on an entry does. */
export function useChoice(settings: Settings, close: () => void) {
  const { multi, value, itemKey } = settings;
  const [chosen, setChosen] = useState(() => (multi ? listOf(value as Values[] | undefined) : []));
  const items = useRef<Values[]>([...chosen]);
  const { debounce } = useDebounce();

  const keyOf = (item: unknown) => getValForKey(item, itemKey);
  const isChosen = (item: Values) =>
    multi
      ? chosen.some((entry) => isSameKey(keyOf(entry), keyOf(item)))
      : isSameKey(chosenKey(settings), keyOf(item));

  // Rows of a screen's own report through the settings: the list has to follow them.
  const followed = useMemo<Settings>(
    () =>
      settings.multi
        ? {
            ...settings,
            onFormChange: (list: Values[]) => {
              items.current = list;
              setChosen(list);
              settings.onFormChange?.(list as never);
            },
          }
        : settings,
    [settings],
  );

  const latest = useRef({ settings: followed, close });
  useEffect(() => {
    latest.current = { settings: followed, close };
  });
  const choose = useCallback(
    (item: Values) =>
      debounce(() => {
        const { settings: now, close: leave } = latest.current;
        const key = getValForKey(item, now.itemKey);
        const rest = items.current.filter((entry) => !isSameKey(getValForKey(entry, now.itemKey), key));
        const list = rest.length < items.current.length ? rest : [...rest, item];
        Keyboard.dismiss();
        now.onFormChange?.((now.multi ? list : item) as never);
        leave();
      }),
    [debounce],
  );

  return { isChosen, choose, debounce, items, settings: followed };
}

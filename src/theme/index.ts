import { useSyncExternalStore } from 'react';
import { Appearance } from 'react-native';

import { store } from '@/utils/store';

import { buildTheme, type Theme } from './build';

export { Common } from './Common';
export { Fonts } from './Fonts';
export { Gutters } from './Gutters';
export { Images } from './Images';
export { Layout } from './Layout';
export { themes } from './themes';
export { DefaultVariables, hexToRgbA } from './variables';
export type { Theme } from './build';

const built = new Map<string, Theme>();

function currentTheme(): Theme {
  const { theme: name, darkMode } = store.getState().theme;
  const dark = darkMode ?? Appearance.getColorScheme() === 'dark';
  const key = `${name} ${dark}`;
  const known = built.get(key);
  if (known) return known;
  const theme = buildTheme(name, dark);
  built.set(key, theme);
  return theme;
}

// Every widget reads the theme, so they share one listener on the store and one on the phone's appearance.
const readers = new Set<() => void>();
let listening = false;

function subscribe(reader: () => void) {
  if (!listening) {
    listening = true;
    const tell = () => readers.forEach((read) => read());
    store.subscribe(tell);
    Appearance.addChangeListener(tell);
  }
  readers.add(reader);
  return () => {
    readers.delete(reader);
  };
}

/** Colours, sizes, styles and pictures of the theme in force. The same object until the theme changes. */
export const useTheme = (): Theme => useSyncExternalStore(subscribe, currentTheme, currentTheme);

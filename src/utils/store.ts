import {
  combineSlices,
  configureStore,
  createDynamicMiddleware,
  createSlice,
  type PayloadAction,
} from '@reduxjs/toolkit';
import { useSyncExternalStore } from 'react';
import {
  FLUSH,
  PAUSE,
  PERSIST,
  persistReducer,
  persistStore,
  PURGE,
  REGISTER,
  REHYDRATE,
} from 'redux-persist';

import * as deviceStore from '@/platform/deviceStore';
import type { Me } from '@/utils/me';

/** The session as the screens see it; both members change together. */
export type Auth = { me: Me | null; token: string | null };
type ThemeChoice = {
  theme: string;
  /** Null follows the phone's colour scheme. */
  darkMode: boolean | null;
};
/** The last choice made in a picker. */
export type Selection = { name: string; item: unknown; items: unknown[] | null; search: unknown[] };

const initialTheme: ThemeChoice = { theme: 'default', darkMode: null };
const initialAuth: Auth = { me: null, token: null };
const initialSelection: Selection = { name: '', item: null, items: [], search: [] };

const theme = createSlice({
  name: 'theme',
  initialState: initialTheme,
  reducers: {
    changeTheme: (state, { payload }: PayloadAction<Partial<ThemeChoice>>) => ({
      ...state,
      ...defined(payload),
    }),
    setDefaultTheme: (state, { payload }: PayloadAction<Partial<ThemeChoice>>) =>
      state.theme ? state : { ...state, ...defined(payload) },
  },
});

const auth = createSlice({
  name: 'auth',
  initialState: initialAuth,
  reducers: {
    changeAuth: (state, { payload }: PayloadAction<Partial<Auth> | undefined>) =>
      payload ? { me: payload.me ?? null, token: payload.token ?? null } : state,
  },
});

const select = createSlice({
  name: 'select',
  initialState: initialSelection,
  reducers: {
    changeSelect: (_state, { payload }: PayloadAction<Partial<Selection>>) => ({
      name: payload.name ?? '',
      item: payload.item ?? null,
      items: payload.items ?? null,
      search: payload.search ?? [],
    }),
  },
});

function defined<T extends object>(payload: T): Partial<T> {
  return Object.fromEntries(Object.entries(payload).filter(([, value]) => value !== undefined)) as Partial<T>;
}

const storageKey = (key: string) => key.replaceAll(':', '_');

/** Where the persisted slices lie: in the phone's store, under "persist_root". */
export const reduxStorage = {
  setItem: (key: string, value: string) => deviceStore.setItem(storageKey(key), value).then(() => true),
  getItem: (key: string) => deviceStore.getItem(storageKey(key)),
  removeItem: (key: string) => deviceStore.removeItem(storageKey(key)),
};

/** The request cache joins these when the first screen is at rest. */
export const slices = combineSlices(theme, auth, select);
export const lateMiddleware = createDynamicMiddleware();

// A slow phone is waited for: giving up on the stored session would overwrite it.
const persistence = { key: 'root', storage: reduxStorage, whitelist: ['theme', 'auth'], timeout: 0 };

/** While it is developed the store checks itself, and would complain of a busy machine, tests included. */
const warnAfter = Infinity;

export const store = configureStore({
  reducer: persistReducer(persistence, slices),
  middleware: (defaults) =>
    defaults({
      immutableCheck: { warnAfter },
      serializableCheck: { warnAfter, ignoredActions: [FLUSH, REHYDRATE, PAUSE, PERSIST, PURGE, REGISTER] },
    }).concat(lateMiddleware.middleware),
});

export const persistor = persistStore(store);

/** Settles once the slices of the last run are back; what was written before that would be replaced by them. */
export const restored = new Promise<void>((resolve) => {
  const check = () => {
    if (!persistor.getState().bootstrapped) return;
    stop();
    resolve();
  };
  const stop = persistor.subscribe(check);
  check();
});

export function changeAuth(payload?: Partial<Auth>): void {
  store.dispatch(auth.actions.changeAuth(payload));
}

export function changeSelect(payload: Partial<Selection>): void {
  store.dispatch(select.actions.changeSelect(payload));
}

export const changeSelectNull = (): void => changeSelect({ item: null, items: [], search: [] });

const subscribe = (listener: () => void) => store.subscribe(listener);

/** The session, for components. */
export const useAuth = (): Auth => useSyncExternalStore(subscribe, () => store.getState().auth);

// No screen uses what follows.

export function changeTheme(payload: Partial<ThemeChoice>): void {
  store.dispatch(theme.actions.changeTheme(payload));
}

export function setDefaultTheme(payload: Partial<ThemeChoice>): void {
  store.dispatch(theme.actions.setDefaultTheme(payload));
}

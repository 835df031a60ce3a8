import type { Dispatch } from '@reduxjs/toolkit';
import { createApi, fetchBaseQuery, setupListeners } from '@reduxjs/toolkit/query';
import { AppState } from 'react-native';

import { onConnection } from '@/platform/connection';
import { serverConfig } from '@/settings';

/** For what is asked outside of GraphQL. Nothing is so far, so it has no endpoints. */
export const requestCache = createApi({
  reducerPath: 'api',
  baseQuery: fetchBaseQuery({ baseUrl: serverConfig.apiUrl }),
  endpoints: () => ({}),
});

/** Lets it ask again when the user or the network is back. The returned function ends that. */
export const watchPhone = (store: { dispatch: Dispatch }) =>
  setupListeners(store.dispatch, (dispatch, { onFocus, onFocusLost, onOnline, onOffline }) => {
    const watch = AppState.addEventListener('change', (state) =>
      dispatch(state === 'active' ? onFocus() : onFocusLost()),
    );
    const stop = onConnection((isOnline) => dispatch(isOnline ? onOnline() : onOffline()));
    return () => {
      watch.remove();
      stop();
    };
  });

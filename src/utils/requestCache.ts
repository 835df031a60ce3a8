import { createApi, fetchBaseQuery, setupListeners } from '@reduxjs/toolkit/query';
import { AppState } from 'react-native';

import { onConnection } from '@/platform/connection';
import { serverConfig } from '@/settings';

import { lateMiddleware, slices, store } from './store';

/** For what is asked outside of GraphQL. Nothing is so far, so it has no endpoints. */
export const requestCache = createApi({
  reducerPath: 'api',
  baseQuery: fetchBaseQuery({ baseUrl: serverConfig.apiUrl }),
  endpoints: () => ({}),
});

slices.inject(requestCache);
lateMiddleware.addMiddleware(requestCache.middleware);

/** Lets it ask again when the user or the network is back. The returned function ends that. */
export const watchPhone = () =>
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

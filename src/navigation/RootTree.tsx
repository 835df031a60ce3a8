import { ApolloProvider } from '@apollo/client/react';
import { useEffect } from 'react';
import { Provider } from 'react-redux';

import '@/translations';
import { preload } from '@/components/navigation/lazyScreen';
import { client } from '@/graphql/client';
import { AlertHost } from '@/platform/alert';
import { loadFonts } from '@/platform/fonts';
import { GestureRoot } from '@/platform/gestureRoot';
import { authRoutes } from '@/screens/auth/routes';
import { routes as homeRoutes } from '@/screens/home/routes';
import { NotificationProvider } from '@/screens/shell/NotificationProvider';
import { readCodePage } from '@/session/codePage';
import { readFirstLink } from '@/session/links';
import { inTime } from '@/utils/inTime';
import { store } from '@/utils/store';

import { ApplicationNavigator } from './ApplicationNavigator';
import { chooseNavigator } from './choice';
import { whenIdle } from './idle';

/** Fetches the screen that the session will open on and its fonts, while the splash still plays. */
export async function prepareFirstScreen() {
  loadFonts();
  const link = readFirstLink().catch(() => {});
  const choice = chooseNavigator(store.getState().auth);
  if (choice === 'notRegistered') return;
  // Without its code the screen shows a retry of its own.
  const screen =
    choice === 'signedIn' ? homeRoutes.CommonDashboard : authRoutes[(await readCodePage()) ?? 'Login'];
  await preload(screen).catch(() => {});
  // A phone that does not say is asked again by the navigator.
  await inTime(300, link);
}

/** It has no endpoints yet: where a weak network does not bring it, nothing is missed. */
const joinRequestCache = () =>
  whenIdle(() => {
    import('@/utils/requestCache').then(({ watchPhone }) => watchPhone()).catch(() => {});
  });

export function RootTree({ onReady }: { onReady: () => void }) {
  useEffect(joinRequestCache, []);
  return (
    <>
      <ApolloProvider client={client}>
        <Provider store={store}>
          <NotificationProvider>
            <GestureRoot>
              <ApplicationNavigator onReady={onReady} />
            </GestureRoot>
          </NotificationProvider>
        </Provider>
      </ApolloProvider>
      <AlertHost />
    </>
  );
}

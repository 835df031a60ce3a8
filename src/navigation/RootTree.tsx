import { ApolloProvider } from '@apollo/client/react';
import { Provider } from 'react-redux';

import '@/translations';
import { FlashMessage } from '@/components/ui/FlashMessage';
import { client } from '@/graphql/client';
import { AlertHost } from '@/platform/alert';
import { GestureRoot } from '@/platform/gestureRoot';
import { getInitialNotification } from '@/platform/push';
import { authRoutes } from '@/screens/auth/routes';
import { NotificationProvider } from '@/screens/shell/NotificationProvider';
import { store } from '@/utils/store';

import { ApplicationNavigator } from './ApplicationNavigator';
import { chooseNavigator } from './choice';
import { preload } from './lazyScreen';
import { routeTable } from './routeTable';

/** Fetches the screen that the session will open on, while the splash still plays. */
export async function prepareFirstScreen() {
  // The navigator waits for the link that started the app: this part of it is then known.
  void getInitialNotification();
  const choice = chooseNavigator(store.getState().auth);
  if (choice === 'notRegistered') return;
  // Without its code the screen shows a retry of its own.
  await preload(choice === 'signedIn' ? routeTable.CommonDashboard : authRoutes.Login).catch(() => {});
}

export function RootTree({ onReady }: { onReady: () => void }) {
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
      <FlashMessage />
    </>
  );
}

import * as NativeSplash from 'expo-splash-screen';
import { Activity, useCallback, useEffect, useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

import { loadFirstFonts } from '@/platform/fonts';
import { ErrorGuard } from '@/screens/shell/ErrorGuard';
import { SplashScreen } from '@/screens/shell/splash/SplashScreen';

type Root = ComponentType<{ onReady: () => void }>;

/** The app behind the splash: its code runs only once the splash has been drawn. */
async function start(): Promise<Root> {
  const { InitApp, outwaited } = await import('@/session/init');
  const checked = InitApp().catch((error: unknown) => console.error('Start-up check failed', error));
  const { RootTree, prepareFirstScreen } = await import('@/navigation/RootTree');
  await Promise.race([checked, outwaited()]);
  await prepareFirstScreen();
  return RootTree;
}

export function App() {
  const [app, setApp] = useState<{ Tree: Root }>();
  const [played, setPlayed] = useState(false);
  const [shown, setShown] = useState(false);
  const [failure, setFailure] = useState<unknown>();

  useEffect(() => {
    NativeSplash.hideAsync().catch(() => {});
    loadFirstFonts();
    const frame = requestAnimationFrame(() => {
      start().then((Tree) => setApp({ Tree }), setFailure);
    });
    return () => cancelAnimationFrame(frame);
  }, []);

  const finish = useCallback(() => setPlayed(true), []);
  const open = useCallback(() => setShown(true), []);
  return (
    <ErrorGuard failure={failure}>
      {/* Drawn out of sight while the splash plays; its effects wait until it is seen. */}
      {app && (
        <Activity mode={played ? 'visible' : 'hidden'}>
          <app.Tree onReady={open} />
        </Activity>
      )}
      {/* The splash's last picture stays until the first screen is drawn under it. */}
      {!shown && (
        <View style={StyleSheet.absoluteFill}>
          <SplashScreen onFinish={finish} />
        </View>
      )}
    </ErrorGuard>
  );
}

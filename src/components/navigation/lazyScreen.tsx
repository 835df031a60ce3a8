import { use, useEffect, useMemo, useState, type ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, Image, StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ShelfContext } from '@/entries/useKept';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import type { Loader } from '@/utils/navigation';

import { ScreenGuard } from './ScreenGuard';

/** A product's section of the lead view has no route of its own. */
type Given = { route?: { params?: object } };
type Screen = ComponentType<Given>;

const loaded = new Map<Loader, Screen>();
const pending = new Map<Loader, Promise<void>>();

/** Fetches a screen's code without opening it. A failure is forgotten, so that the next call tries again. */
export function preload(load: Loader): Promise<void> {
  if (loaded.has(load)) return Promise.resolve();
  let running = pending.get(load);
  if (!running) {
    running = load()
      .then((module) => void loaded.set(load, module.default as unknown as Screen))
      .finally(() => pending.delete(load));
    pending.set(load, running);
  }
  return running;
}

const wrappers = new Map<Loader, Screen>();

type Placeholder = ComponentType<{ whole: boolean }>;

/**
 * The component to register for a route: it fetches the screen when first drawn, and at once when it is there. The
 * screen always gets parameters, if only empty ones, and takes nothing else down when it throws.
 */
export function lazyScreen<Props extends object>(
  load: Loader,
  Empty: Placeholder = Waiting,
): ComponentType<Props> {
  let Wrapper = wrappers.get(load);
  if (!Wrapper) {
    Wrapper = function LazyScreen(props: Given) {
      const route = useMemo(
        () => (props.route && !props.route.params ? { ...props.route, params: {} } : props.route),
        [props.route],
      );
      const [state, setState] = useState<'loading' | 'ready' | 'failed'>(
        loaded.has(load) ? 'ready' : 'loading',
      );
      useEffect(() => {
        if (state !== 'loading') return;
        let gone = false;
        preload(load).then(
          () => !gone && setState('ready'),
          () => !gone && setState('failed'),
        );
        return () => {
          gone = true;
        };
      }, [state]);
      const Screen = loaded.get(load);
      if (Screen) {
        return (
          <ScreenGuard fallback={(retry) => <Trouble crashed whole={Boolean(route)} onRetry={retry} />}>
            <Screen {...props} {...(route && { route })} />
          </ScreenGuard>
        );
      }
      if (state !== 'failed') return <Empty whole={Boolean(route)} />;
      return <Trouble whole={Boolean(route)} onRetry={() => setState('loading')} />;
    };
    wrappers.set(load, Wrapper);
  }
  return Wrapper as ComponentType<Props>;
}

/** A part of a screen that few need. React's own `lazy` would hold it back for 300 ms once its place was drawn. */
export const lazyPart = <Props extends object>(load: Loader<Props>, Empty?: Placeholder) =>
  lazyScreen<Props>(load as Loader, Empty);

/** Most screens are there within a blink: only a slow one shows that it is coming. */
function Waiting({ whole }: { whole: boolean }) {
  const { Colors } = useTheme();
  const [slow, setSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), 250);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={[styles.center, whole && styles.ground]}>
      {slow && <ActivityIndicator size="large" color={Colors.primary} />}
    </View>
  );
}

type TroubleProps = { crashed?: boolean; whole: boolean; onRetry: () => void };

/** Stands in for a screen or a section that threw, or whose code did not come. */
function Trouble({ crashed, whole, onRetry }: TroubleProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const shelf = use(ShelfContext);
  const retry = () => {
    if (crashed) shelf?.clear();
    onRetry();
  };
  return (
    <View style={styles.page}>
      {whole && <ScreenHeader headerName="" home={false} />}
      <View style={[styles.center, styles.ground]}>
        {crashed && whole && (
          <Image
            source={require('@/theme/assets/images/screens/error.png')}
            style={styles.picture}
            resizeMode="contain"
            accessible={false}
          />
        )}
        <Text role="alert" style={[Fonts.small, styles.message, Fonts.textblue]}>
          {t(
            crashed
              ? 'Oops! an error occured'
              : 'This page could not be loaded. Please check your connection.',
          )}
        </Text>
        <Button
          text="Try Again"
          onClick={retry}
          containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  center: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 32,
    gap: 20,
  },
  ground: { backgroundColor: palette.white },
  picture: { width: 220, height: 220 },
  message: { textAlign: 'center' },
  button: { minWidth: 160, borderRadius: 14 },
});

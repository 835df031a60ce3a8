import { useEffect, useState, type ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';
import type { Loader } from '@/utils/navigation';

type Screen = ComponentType<object>;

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

/** The component to register for a route: it fetches the screen when first drawn, and at once when it is there. */
export function lazyScreen<Props extends object>(load: Loader): ComponentType<Props> {
  let Wrapper = wrappers.get(load);
  if (!Wrapper) {
    Wrapper = function LazyScreen(props: object) {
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
      if (Screen) return <Screen {...props} />;
      return state === 'failed' ? <Unreachable onRetry={() => setState('loading')} /> : <Waiting />;
    };
    wrappers.set(load, Wrapper);
  }
  return Wrapper as ComponentType<Props>;
}

/** Most screens are there within a blink: only a slow one shows that it is coming. */
function Waiting() {
  const { Colors } = useTheme();
  const [slow, setSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), 250);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.center}>{slow && <ActivityIndicator size="large" color={Colors.primary} />}</View>
  );
}

function Unreachable({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.page}>
      <ScreenHeader headerName="" home={false} />
      <View style={styles.center}>
        <Text style={[Fonts.small, styles.message, Fonts.textblue]}>
          {t('This page could not be loaded. Please check your connection.')}
        </Text>
        <Button
          text="Try Again"
          onClick={onRetry}
          containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  center: {
    flex: 1,
    backgroundColor: '#fff',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 32,
    gap: 20,
  },
  message: { textAlign: 'center' },
  button: { minWidth: 160, borderRadius: 14 },
});

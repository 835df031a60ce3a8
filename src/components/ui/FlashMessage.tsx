import Ionicons from '@expo/vector-icons/Ionicons';
import { use, useEffect, useState, useSyncExternalStore } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Keyboard, Platform, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { useSpoken } from '@/hooks/useSpoken';
import { family } from '@/platform/font';
import { useIsFront } from '@/platform/presentations';
import { palette, shadows } from '@/theme/palette';
import { FlashMessageManager, type FlashHost, type FlashRequest } from '@/utils/flash';
import { inPlainWords } from '@/utils/plainWords';

import { Press } from './Press';

const ENTER = 300;
const SHOWN = 2800;
/** A long message stays until it can have been read. */
const PER_LETTER = 60;
const LEAVE = 200;
const REMOVED = 220;
const OFFSET = 30;
/** A screen's foot with two buttons stays free, on a short phone too. */
const FOOT = 168;
const MARGIN = 16;

const looks = {
  success: { color: palette.secondary, icon: 'checkmark-outline' },
  danger: { color: '#C40000', icon: 'close-outline' },
  notice: { color: '#ED9B40', icon: 'information-outline' },
} as const;

const lookOf = (type?: string) => (type === 'success' || type === 'danger' ? looks[type] : looks.notice);

type Shown = FlashRequest & { number: number; leaving?: boolean };

let current: Shown | undefined;
let count = 0;
let timer: ReturnType<typeof setTimeout> | undefined;
const listeners = new Set<() => void>();

function show(next?: Shown) {
  current = next;
  listeners.forEach((listener) => listener());
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

const host: FlashHost = {
  showFlashMessage(request) {
    clearTimeout(timer);
    show({ ...request, number: ++count });
    timer = setTimeout(
      host.closeFlashMessage,
      Math.max(request.duration ?? SHOWN, (request.message?.length ?? 0) * PER_LETTER),
    );
  },
  closeFlashMessage() {
    clearTimeout(timer);
    show(current && { ...current, leaving: true });
    timer = setTimeout(show, REMOVED);
  },
};

/** Draws the message while its layer is in front: a modal, or without a name the app itself. */
export function FlashLayer({ layer = '' }: { layer?: string }) {
  const isFront = useIsFront(layer);
  const message = useSyncExternalStore(subscribe, () => (isFront ? current : undefined));
  return message ? <Pill key={message.number} {...message} /> : null;
}

/** Draws the short messages that `showMessage` raises, above every screen. The root has one. */
export function FlashMessage() {
  useEffect(() => {
    FlashMessageManager.register(host);
    return () => {
      clearTimeout(timer);
      show();
      FlashMessageManager.unregister(host);
    };
  }, []);
  return <FlashLayer />;
}

function Pill({ message: given, type, component, position, leaving }: Shown) {
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  const top = use(SafeAreaInsetsContext)?.top ?? 0;
  const [keyboard] = useState(() => (Keyboard.isVisible() ? (Keyboard.metrics()?.height ?? 0) : 0));
  const message = given && (inPlainWords(given, t) ?? given);
  // 0 is hidden, 1 is shown; the message slides up while it fades in.
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const move = leaving ? { toValue: 0, duration: LEAVE } : { toValue: 1, duration: ENTER };
    Animated.timing(shown, { ...move, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [shown, leaving]);
  useSpoken(message);

  const { color, icon } = lookOf(type);
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [OFFSET, 0] });
  return (
    <View
      style={[
        styles.place,
        position === 'top'
          ? { top: top + MARGIN }
          : { bottom: Math.max(height / 5, FOOT, keyboard + MARGIN) },
      ]}
    >
      <Animated.View
        role="alert"
        aria-live="polite"
        style={[styles.pill, { opacity: shown, transform: [{ translateY }] }]}
      >
        {component ? (
          component()
        ) : (
          <>
            <View style={[styles.badge, { backgroundColor: color }]}>
              <Ionicons name={icon} size={17} color={palette.white} />
            </View>
            {/* A server's reason begins with the blank behind its code. */}
            <Text style={styles.message}>{message?.trim()}</Text>
            <Press label={t('Dismiss')} onPress={host.closeFlashMessage} style={styles.close}>
              <View style={styles.cross}>
                <Ionicons name="close" size={14} color={palette.white} />
              </View>
            </Press>
          </>
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Only the cross takes touches: all others belong to the screen below.
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: 1000,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  pill: {
    pointerEvents: 'box-none',
    // Long messages, Tamil ones above all, take more of a narrow phone.
    minWidth: '70%',
    maxWidth: '92%',
    flexDirection: 'row',
    alignItems: 'center',
    padding: 10,
    borderRadius: 25,
    backgroundColor: '#454545',
    boxShadow: shadows.raised,
  },
  badge: {
    pointerEvents: 'none',
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
  },
  message: {
    pointerEvents: 'none',
    flexGrow: 1,
    flexShrink: 1,
    marginLeft: 10,
    color: palette.white,
    fontFamily: family('Poppins'),
    fontSize: 14,
    lineHeight: 20,
  },
  // As large as a fingertip, without making the pill any taller.
  close: { marginVertical: -10, marginRight: -8, alignItems: 'center' },
  cross: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#999',
  },
});

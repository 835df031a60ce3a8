import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessibilityInfo, Animated, Platform, StyleSheet, Text, View } from 'react-native';

import { family } from '@/platform/font';
import { FlashMessageManager, type FlashRequest } from '@/utils/flash';

import { Press } from './Press';

const ENTER = 300;
const SHOWN = 2800;
const LEAVE = 200;
const REMOVED = 220;
const OFFSET = 30;

const looks = {
  success: { color: '#c9d83e', icon: 'checkmark-outline' },
  danger: { color: '#C40000', icon: 'close-outline' },
  notice: { color: '#ED9B40', icon: 'information-outline' },
} as const;

const lookOf = (type?: string) => (type === 'success' || type === 'danger' ? looks[type] : looks.notice);

/** 0 is hidden, 1 is shown; the message slides up while it fades in. */
const move = (shown: Animated.Value, toValue: 0 | 1, duration: number) =>
  Animated.timing(shown, { toValue, duration, useNativeDriver: Platform.OS !== 'web' }).start();

function createHost(setRequest: (request: FlashRequest | null) => void, shown: Animated.Value) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const closeFlashMessage = () => {
    clearTimeout(timer);
    move(shown, 0, LEAVE);
    timer = setTimeout(() => setRequest(null), REMOVED);
  };
  const showFlashMessage = (request: FlashRequest) => {
    clearTimeout(timer);
    setRequest(request);
    shown.setValue(0);
    move(shown, 1, ENTER);
    timer = setTimeout(closeFlashMessage, SHOWN);
    // iPhones speak no live regions.
    if (Platform.OS === 'ios' && request.message) AccessibilityInfo.announceForAccessibility(request.message);
  };
  return { showFlashMessage, closeFlashMessage, cancel: () => clearTimeout(timer) };
}

/** Draws the short messages that `showMessage` raises, above every screen. The root has one. */
export function FlashMessage() {
  const { t } = useTranslation();
  const [request, setRequest] = useState<FlashRequest | null>(null);
  const [shown] = useState(() => new Animated.Value(0));
  const [host] = useState(() => createHost(setRequest, shown));

  useEffect(() => {
    FlashMessageManager.register(host);
    return () => {
      host.cancel();
      FlashMessageManager.unregister(host);
    };
  }, [host]);

  if (!request) return null;
  const { message, type, component, position } = request;
  const { color, icon } = lookOf(type);
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [OFFSET, 0] });
  return (
    <View style={[styles.place, position === 'top' ? styles.top : styles.bottom]}>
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
              <Ionicons name={icon} size={17} color="#fff" />
            </View>
            <Text style={styles.message}>{message}</Text>
            <Press label={t('Close')} onPress={host.closeFlashMessage} style={styles.close}>
              <View style={styles.cross}>
                <Ionicons name="close" size={14} color="#fff" />
              </View>
            </Press>
          </>
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Touches beside the pill belong to the screen below.
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: 1000,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  top: { top: 40 },
  bottom: { bottom: '20%' },
  pill: {
    // Long messages, Tamil ones above all, take more of a narrow phone.
    minWidth: '70%',
    maxWidth: '92%',
    flexDirection: 'row',
    alignItems: 'center',
    padding: 10,
    borderRadius: 25,
    backgroundColor: '#454545',
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.25)',
  },
  badge: { width: 26, height: 26, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  message: {
    flexGrow: 1,
    flexShrink: 1,
    marginLeft: 10,
    color: '#fff',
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

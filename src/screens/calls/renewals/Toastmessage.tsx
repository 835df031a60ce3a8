import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Platform, StyleSheet, Text } from 'react-native';

import { useSpoken } from '@/hooks/useSpoken';
import { hexToRgbA, useTheme } from '@/theme';

export type Toast = { kind: 'success' | 'warning' | 'error' | 'danger'; title: string; message: string };

const FADE = 300;
const STAYS = 5000;

/** Why no renewal lead was made. It has a title, and stays longer than a flash message. */
export function Toastmessage({ kind, title, message, onClose }: Toast & { onClose: () => void }) {
  const { Colors, Fonts } = useTheme();
  const [opacity] = useState(() => new Animated.Value(0));
  const close = useEffectEvent(onClose);
  useSpoken(`${title}. ${message}`);

  useEffect(() => {
    const fade = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: FADE, useNativeDriver: Platform.OS !== 'web' });
    fade(1).start();
    const timer = setTimeout(() => fade(0).start(({ finished }) => finished && close()), STAYS);
    return () => clearTimeout(timer);
  }, [opacity]);

  const grounds = {
    success: Colors.success,
    warning: Colors.darkOrange,
    error: Colors.error,
    danger: Colors.error,
  };
  const backgroundColor = hexToRgbA(grounds[kind], 0.9);
  return (
    <Animated.View role="alert" aria-live="assertive" style={[styles.toast, { opacity, backgroundColor }]}>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.white]}>{title}</Text>
      <Text style={[Fonts.ssmall, Fonts.white]}>{message}</Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  toast: {
    position: 'absolute',
    top: 50,
    left: 20,
    right: 20,
    zIndex: 200,
    padding: 14,
    borderRadius: 14,
    pointerEvents: 'none',
  },
});

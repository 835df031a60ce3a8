import { useContext, useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import {
  Animated,
  Easing,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
  type DimensionValue,
  type GestureResponderEvent,
} from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { askFirst } from '@/entries/useTyped';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { markWish } from '@/utils/presses';

import { Backdrop } from './Backdrop';
import { Modal } from './Modal';

type Props = {
  open: boolean;
  setOpen: (open: boolean) => void;
  /** What a screen reader speaks when the sheet opens. */
  label: string;
  /** The resting height, such as "60%"; else as high as the content. */
  height?: DimensionValue;
  radius?: number;
  /** It has slid out, and the screen takes taps again. */
  onClosed?: () => void;
  children?: ReactNode;
};

const useNativeDriver = Platform.OS !== 'web';

/** A panel that slides up from the bottom. A tap beside it, a pull down or the back button closes it. */
export function Sheet({ open, setOpen, label, height, radius = 20, onClosed, children }: Props) {
  const { Colors } = useTheme();
  const { height: screen } = useWindowDimensions();
  const [offset] = useState(() => new Animated.Value(screen));
  // The panel is still there while it slides out.
  const [shown, setShown] = useState(open);
  if (open && !shown) setShown(true);

  const leave = useEffectEvent(() => {
    if (shown) onClosed?.();
    setShown(false);
  });
  const isGone = useEffectEvent(() => !open && !shown);
  useEffect(() => {
    // A sheet that nobody has opened yet has nowhere to slide.
    if (isGone()) return offset.setValue(screen);
    const slide = Animated.timing(offset, {
      toValue: open ? 0 : screen,
      duration: open ? 260 : 200,
      easing: open ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic),
      useNativeDriver,
    });
    let isReplaced = false;
    // A finger that still pulls at it ends the slide, and the sheet goes all the same.
    slide.start(() => !isReplaced && !open && leave());
    return () => {
      isReplaced = true;
      slide.stop();
    };
  }, [open, offset, screen]);

  const pulledFrom = useRef({ y: 0, at: 0 });
  const pulledBy = ({ nativeEvent }: GestureResponderEvent) =>
    Math.max(0, nativeEvent.pageY - pulledFrom.current.y);
  const release = (event: GestureResponderEvent) => {
    const distance = pulledBy(event);
    const speed = distance / (event.nativeEvent.timestamp - pulledFrom.current.at);
    Animated.timing(offset, { toValue: 0, duration: 150, useNativeDriver }).start();
    if (distance <= 100 && speed <= 0.5) return;
    markWish();
    askFirst(() => setOpen(false));
  };

  if (!shown) return null;
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      leaving={!open}
      onRequestClose={() => setOpen(false)}
    >
      <View style={styles.screen}>
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            styles.dim,
            { opacity: offset.interpolate({ inputRange: [0, screen], outputRange: [1, 0] }) },
          ]}
        >
          <Backdrop style={styles.screen} onPress={() => setOpen(false)} />
        </Animated.View>
        <Animated.View
          role="dialog"
          aria-modal
          accessibilityLabel={label}
          style={[
            styles.panel,
            {
              height,
              borderTopLeftRadius: radius,
              borderTopRightRadius: radius,
              backgroundColor: Colors.white,
              transform: [{ translateY: offset }],
            },
          ]}
        >
          <View
            style={styles.handle}
            onStartShouldSetResponder={() => true}
            onResponderGrant={({ nativeEvent }) => {
              pulledFrom.current = { y: nativeEvent.pageY, at: nativeEvent.timestamp };
            }}
            onResponderMove={(event) => offset.setValue(pulledBy(event))}
            onResponderRelease={release}
            onResponderTerminate={release}
          >
            <View style={[styles.grip, { backgroundColor: Colors.dot }]} />
          </View>
          {children}
          <Foot />
        </Animated.View>
      </View>
    </Modal>
  );
}

/** Keeps the content clear of the phone's own bar, which the keyboard covers. */
function Foot() {
  const bottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  return <View style={{ height: Math.max(bottom, 12) }} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end' },
  dim: { backgroundColor: palette.scrim },
  panel: { maxHeight: '92%', boxShadow: '0 -8px 32px rgba(8, 31, 69, 0.16)' },
  handle: { alignItems: 'center', paddingTop: 10, paddingBottom: 12 },
  grip: { width: 40, height: 4, borderRadius: 2 },
});

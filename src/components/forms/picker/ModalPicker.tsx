import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Keyboard, Platform, StyleSheet, useWindowDimensions } from 'react-native';

import { Modal } from '@/components/ui/Modal';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';
import { changeSelectNull } from '@/utils/store';

import { OptionsPicker } from './OptionsPicker';
import { QueryPicker } from './QueryPicker';
import type { Settings } from './settings';

const TIME = 300;

type Props = { props: Settings & { open: boolean; setOpen: (open: boolean) => void } };

/** The list in place: a searched one slides in from the right, fixed choices come up from below. */
export function ModalPicker({ props: { open, setOpen, ...settings } }: Props) {
  const { Colors } = useTheme();
  const { width } = useWindowDimensions();
  const [leaving, setLeaving] = useState(false);
  const shown = open && !leaving;

  const [offset] = useState(() => new Animated.Value(width));
  useEffect(() => {
    if (shown) Keyboard.dismiss();
    const slide = Animated.timing(offset, {
      toValue: shown ? 0 : width,
      duration: TIME,
      easing: shown ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic),
      useNativeDriver: Platform.OS !== 'web',
    });
    slide.start();
    return () => slide.stop();
  }, [shown, offset, width]);

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const end = () => {
    setOpen(false);
    changeSelectNull();
  };
  const close = () => {
    if (leaving) return;
    setLeaving(true);
    if (settings.query) timer.current = setTimeout(end, TIME);
  };

  const name = settings.title ?? settings.label ?? '';
  if (!settings.query) {
    return (
      <Sheet open={shown} setOpen={close} label={name} onClosed={end}>
        <OptionsPicker props={settings} closeModal={close} />
      </Sheet>
    );
  }
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={close}>
      <Animated.View
        role="dialog"
        aria-modal
        accessibilityLabel={name}
        style={[styles.panel, { backgroundColor: Colors.white, transform: [{ translateX: offset }] }]}
      >
        <QueryPicker props={settings} closeModal={close} />
      </Animated.View>
    </Modal>
  );
}

const styles = StyleSheet.create({ panel: { flex: 1 } });

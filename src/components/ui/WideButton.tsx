import { useContext, useState, type ComponentProps, type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';

import { Button } from './Button';

type Props = Omit<ComponentProps<typeof Button>, 'children' | 'style' | 'lesser'> & {
  /** The ground; the secondary colour without it. */
  color?: string;
  /** Shows a spinner in place of the caption, and takes no press. */
  busy?: boolean;
  /** Shows it also while the promise that `onClick` returns runs. */
  spins?: boolean;
  /** White, with a line around it: the lesser of two. */
  outlined?: boolean;
  /** Shares a row with another, so its caption is smaller. */
  paired?: boolean;
};

/** A screen's main button. */
export function WideButton({
  color,
  busy,
  spins,
  outlined,
  paired,
  disabled,
  containerStyle,
  textStyle,
  ...button
}: Props) {
  const { Colors, Fonts } = useTheme();
  const [running, setRunning] = useState(false);
  const press = () => {
    const work = button.onClick?.();
    if (!spins || !(work instanceof Promise)) return work;
    setRunning(true);
    return work.finally(() => setRunning(false));
  };
  return (
    <Button
      {...button}
      onClick={button.onClick && press}
      lesser={outlined}
      disabled={busy || disabled}
      style={styles.area}
      containerStyle={[
        styles.box,
        color ? { backgroundColor: color } : null,
        outlined && { borderWidth: 1, borderColor: Colors.altprimary, backgroundColor: Colors.white },
        paired && { flex: outlined && !button.Icon ? 2 : 3 },
        containerStyle,
      ]}
      textStyle={[
        paired && [Fonts.ssmall, Fonts.fw600, !color && Fonts.textblue],
        outlined && { color: Colors.altprimary },
        textStyle,
      ]}
    >
      {busy || running ? <ActivityIndicator color={color ? Colors.white : Colors.textGray800} /> : undefined}
    </Button>
  );
}

type FootProps = {
  /** White and raised, above a page that scrolls under it. */
  bar?: boolean;
  /** Its buttons, which are `paired`, stand side by side. */
  pair?: boolean;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** The foot of a screen, clear of the phone's own bar. */
export function ScreenFoot({ bar, pair, children, style }: FootProps) {
  const paddingBottom = useContext(SafeAreaInsetsContext)?.bottom || 16;
  return (
    <View style={[styles.foot, bar && styles.bar, pair && styles.pair, { paddingBottom }, style]}>
      {children}
    </View>
  );
}

/** A screen's one main button, at its foot. */
export const FootButton = (button: ComponentProps<typeof WideButton>) => (
  <ScreenFoot>
    <WideButton {...button} />
  </ScreenFoot>
);

const styles = StyleSheet.create({
  box: { borderRadius: 14 },
  area: { minHeight: 50, paddingTop: 10, paddingBottom: 10 },
  foot: { gap: 10, paddingHorizontal: 16, paddingTop: 10 },
  bar: { backgroundColor: palette.white, boxShadow: shadows.foot },
  pair: { flexDirection: 'row', flexWrap: 'wrap' },
});

import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, useCallback, useEffect, useRef, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';

import { askFirst } from '@/entries/useTyped';
import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import { useScreenTitle } from '@/hooks/useScreenTitle';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { shadows } from '@/theme/palette';

import { Press } from './Press';

type Look = {
  /** The title, looked up in the translations. */
  headerName?: string;
  backicon?: boolean;
  /** Whether the right button is the home button; else it shows `iconName`. */
  home?: boolean;
  iconName?: IconName;
  /** What a screen reader speaks for the right button when it is not the home button. */
  menuLabel?: string;
  /** Drawn in place of the right button. */
  component?: ReactNode;
  /** The bar's ground. */
  Color?: string;
  /** No ground of its own, and blue in place of white: for the top of a pale page. */
  onPale?: boolean;
  iconcolor?: string;
  textStyle?: StyleProp<TextStyle>;
};

type Props = Look & {
  /** The back action, also of the phone's back button. Without it: one screen back, else the dashboard. */
  onPress?: unknown;
  menuPress?: () => void;
};

/** The top bar. It follows its props: a title may come with the data. */
export function ScreenHeader({ onPress, menuPress, component, ...look }: Props) {
  const nav = useNav();

  const actions = useRef({ onPress, menuPress });
  useEffect(() => {
    actions.current = { onPress, menuPress };
  });

  const back = useCallback(() => {
    const { onPress: action } = actions.current;
    // A page inside the screen goes without the navigator, which asks for the others.
    if (typeof action === 'function') askFirst(() => action() as unknown);
    else nav.goBack();
    return true;
  }, [nav]);
  const menu = useCallback(() => {
    if (actions.current.menuPress) actions.current.menuPress();
    else nav.reset('CommonDashboard');
  }, [nav]);
  useBackButton(back);

  return <Bar {...look} component={component} back={back} menu={menu} />;
}

const Bar = memo(function Bar({
  headerName = '',
  backicon = true,
  home = true,
  iconName,
  menuLabel,
  component,
  onPale,
  Color = onPale ? 'transparent' : undefined,
  iconcolor,
  textStyle,
  back,
  menu,
}: Look & { back: () => void; menu: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Gutters, Layout } = useTheme();
  const color = iconcolor ?? (onPale ? Colors.primary : Colors.white);
  const ink = onPale ? [Fonts.fw600, Fonts.primary] : [Fonts.fw500, Fonts.white];
  const rightIcon = home ? 'home-outline' : iconName;
  const title = useScreenTitle(headerName);

  return (
    <View
      style={[
        Layout.rowHCenter,
        Gutters.tinyPadding,
        styles.bar,
        { backgroundColor: Color ?? Colors.primary },
        Color === 'transparent' && styles.flat,
      ]}
    >
      {backicon && (
        <View style={[styles.side, Layout.alignItemsStart]}>
          <Press label={t('Go_back')} onPress={back} hitSlop={20} style={styles.icon}>
            <Ionicons name="arrow-back-sharp" size={22} color={color} />
          </Press>
        </View>
      )}
      <View {...title} style={styles.title}>
        <Text style={textStyle ?? [Fonts.small, ink, Fonts.center]}>{headerName && t(headerName)}</Text>
      </View>
      {component ?? (
        <View style={[styles.side, Layout.alignItemsEnd]}>
          <Press
            label={home || !iconName ? t('Home') : (menuLabel ?? iconName.replace(/-(outline|sharp)$/, ''))}
            onPress={menu}
            hitSlop={20}
            style={styles.icon}
          >
            {rightIcon && <Ionicons name={rightIcon} size={22} color={color} />}
          </Press>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { minHeight: 56, paddingVertical: 4, zIndex: 100, boxShadow: shadows.card },
  flat: { boxShadow: 'none' },
  side: { flex: 2, minWidth: 44 },
  icon: { padding: 8, alignItems: 'center' },
  title: { flex: 12 },
});

import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { use } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { Press } from '@/components/ui/Press';
import { useBackButton } from '@/hooks/useBackButton';
import type { Nav } from '@/hooks/useNav';
import { family } from '@/platform/font';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { short } from '@/translations';
import { useMe } from '@/utils/me';
import type { Place } from '@/utils/navigation';

import { FooterBackground } from './FooterBackground';
import { badgeText, defaultTabs, type FooterItem, type FooterTab } from './footerTabs';
import { useFooterMenu } from './useFooterMenu';

const ink = '#1B2559';
const barHeight = 70;

type Props = {
  navigation: Pick<Nav, 'open'>;
  /** Route name of the screen that holds the footer. */
  activeRoute?: string;
  /** At most three. Their number stays as it was first drawn. */
  menuItems?: FooterItem[];
  tabs?: FooterTab[];
  /** Makes the round button a little larger; the text itself is not drawn. */
  addButtonText?: string;
  /** Without tabs only the round button is drawn, in the corner. */
  footerTabs?: boolean;
};

const none: never[] = [];

/** The bar of the home screens. It fills its screen, so that its menu can cover it. */
export function Footer({
  navigation,
  activeRoute,
  menuItems = none,
  tabs = none,
  addButtonText,
  footerTabs = true,
}: Props) {
  const { t } = useTranslation();
  const me = useMe();
  const { Colors } = useTheme();
  const { width } = useWindowDimensions();
  const bottomInset = use(SafeAreaInsetsContext)?.bottom ?? 0;
  const { open, toggleMenu, closeMenu, rotation, backdrop, tiles } = useFooterMenu(
    menuItems.length,
    !footerTabs,
  );
  useBackButton(() => open && closeMenu(200));

  const go = (place: Place) => {
    if (open) toggleMenu();
    navigation.open(place);
  };

  const size = addButtonText ? 60 : 55;
  const lime = footerTabs || open;
  const corner = { right: 25, bottom: Math.max(25, 12 + bottomInset) };
  const place = footerTabs ? { left: (width - size) / 2, bottom: 15 + bottomInset } : corner;
  const start = footerTabs ? { left: (width - tileSize) / 2, bottom: 1 + 0.3 * bottomInset } : corner;

  return (
    <View style={styles.layer}>
      {footerTabs && (
        <>
          {bottomInset > 0 && <View style={[styles.inset, { height: bottomInset }]} />}
          <View style={[styles.bar, { bottom: bottomInset }]}>
            <FooterBackground width={width} height={barHeight} />
            <TabRow tabs={tabs.length ? tabs : defaultTabs(me)} activeRoute={activeRoute} onPress={go} />
          </View>
        </>
      )}
      {open && (
        <Animated.View style={[StyleSheet.absoluteFill, { opacity: backdrop }]}>
          <Press label={t('Close menu')} onPress={toggleMenu} style={styles.fill}>
            <LinearGradient colors={['rgba(49, 166, 222, 0)', palette.primary]} style={styles.fill} />
          </Press>
        </Animated.View>
      )}
      {open &&
        tiles.map(({ x, y, scale, opacity }, index) => {
          const item = menuItems[index];
          return (
            item && (
              <Animated.View
                key={item.label}
                style={[
                  styles.tile,
                  start,
                  { opacity, transform: [{ translateX: x }, { translateY: y }, { scale }] },
                ]}
              >
                <Press
                  label={t(item.label).replace('\n', ' ')}
                  role="menuitem"
                  onPress={() => go(item)}
                  style={styles.tilePress}
                >
                  <Ionicons name={item.icon} size={20} color={Colors.primary} />
                  <Text numberOfLines={2} style={styles.tileLabel}>
                    {t(item.label)}
                  </Text>
                </Press>
              </Animated.View>
            )
          );
        })}
      <Animated.View
        style={[
          styles.add,
          place,
          {
            width: size,
            height: size,
            borderRadius: size / 2,
            backgroundColor: lime ? Colors.secondary : Colors.primary,
            transform: [
              { rotate: rotation.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '45deg'] }) },
            ],
          },
        ]}
      >
        <Press label={t('Add')} expanded={open} onPress={toggleMenu} style={styles.addPress}>
          <Ionicons name="add-outline" size={30} color={lime ? ink : palette.white} />
        </Press>
      </Animated.View>
    </View>
  );
}

type RowProps = {
  tabs: FooterTab[];
  activeRoute?: string;
  onPress: (place: Place) => void;
};

function TabRow({ tabs, activeRoute, onPress }: RowProps) {
  const middle = Math.floor(tabs.length / 2);
  const draw = (tab: FooterTab) => (
    <Tab key={tab.label} tab={tab} active={tab.screen === activeRoute} onPress={() => onPress(tab)} />
  );
  return (
    <View style={styles.tabs} role="tablist">
      <View style={styles.half}>{tabs.slice(0, middle).map(draw)}</View>
      <View style={styles.gap} />
      <View style={styles.half}>{tabs.slice(middle).map(draw)}</View>
    </View>
  );
}

type TabProps = { tab: FooterTab; active: boolean; onPress: () => void };

function Tab({ tab, active, onPress }: TabProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const badge = badgeText(tab.badge);
  return (
    <Press label={t(short(tab.label))} role="tab" selected={active} onPress={onPress} style={styles.tab}>
      {/* Lime words cannot be read on white: the active tab wears the colour round its icon. */}
      <View style={[styles.pill, active && { backgroundColor: Colors.secondary }]}>
        <Ionicons name={active ? tab.activeIcon : tab.icon} size={15} color={ink} />
        {badge && (
          <View style={styles.badge}>
            <Text style={styles.badgeText}>{badge}</Text>
          </View>
        )}
      </View>
      <Text numberOfLines={1} style={[styles.label, active && styles.activeLabel]}>
        {t(short(tab.label))}
      </Text>
    </Press>
  );
}

const tileSize = 65;
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 10 },
  fill: { flex: 1 },
  bar: { position: 'absolute', left: 0, right: 0, height: barHeight },
  inset: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: palette.white },
  tabs: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: barHeight - 6,
    flexDirection: 'row',
    paddingHorizontal: 12,
  },
  half: { flex: 1, flexDirection: 'row', justifyContent: 'space-evenly' },
  gap: { width: 60 },
  tab: { minWidth: 56, flexShrink: 1, alignItems: 'center', gap: 2 },
  pill: { paddingHorizontal: 12, paddingVertical: 3, borderRadius: 11 },
  label: { color: ink, fontFamily: family('Poppins-Medium'), fontSize: 9.5 },
  activeLabel: { fontFamily: family('Poppins-Bold') },
  badge: {
    position: 'absolute',
    top: -6,
    left: 20,
    minWidth: 16,
    height: 16,
    paddingHorizontal: 3,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.red500,
  },
  badgeText: { color: palette.white, fontFamily: family('Poppins-Bold'), fontSize: 9, lineHeight: 12 },
  add: { position: 'absolute', boxShadow: shadows.raised },
  addPress: { flex: 1, alignItems: 'center' },
  tile: {
    position: 'absolute',
    width: tileSize,
    height: tileSize,
    borderRadius: 16,
    backgroundColor: palette.white,
    boxShadow: shadows.raised,
  },
  tilePress: { flex: 1, alignItems: 'center', gap: 4, padding: 4 },
  tileLabel: {
    color: ink,
    fontFamily: family('Poppins-Bold'),
    fontSize: 10,
    lineHeight: 12,
    textAlign: 'center',
  },
});

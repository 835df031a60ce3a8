import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, useWindowDimensions, View, type ImageSourcePropType } from 'react-native';

import { badgeText } from '@/components/shell/footerTabs';
import { useDrawer } from '@/components/ui/DrawerContext';
import { Press } from '@/components/ui/Press';
import { useUnreadCounts } from '@/hooks/useInbox';
import { useScreenTitle } from '@/hooks/useScreenTitle';
import { family } from '@/platform/font';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { useMe } from '@/utils/me';

import { greetingName } from './figures';
import type { Open } from './open';

const estate = require('@/theme/assets/images/plots/hero.png') as ImageSourcePropType;

const promises = [
  { icon: 'shield-checkmark', text: 'Trusted\nProjects' },
  { icon: 'trending-up', text: 'Better\nCommissions' },
  { icon: 'people', text: 'Long Term\nRelationships' },
] as const;

/** Who is here, what the business is about, and the way to menu and alerts. */
export const HeaderBand = memo(function HeaderBand({ open }: { open: Open }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { height } = useWindowDimensions();
  const isShort = height < 700;
  const name = greetingName(useMe());
  const { openDrawer } = useDrawer();
  const unread = badgeText(useUnreadCounts().alerts);
  const heading = useScreenTitle();
  return (
    <LinearGradient
      colors={[palette.navyDeep, '#1f86b8', palette.primary]}
      style={[styles.band, isShort && styles.shortBand]}
    >
      <View style={[styles.bar, isShort && styles.close]}>
        <Press label={t('Menu of {{name}}', { name })} onPress={openDrawer} style={styles.button}>
          <Ionicons name="menu" size={24} color={Colors.white} />
        </Press>
        <View {...heading} style={styles.greeting}>
          <Text style={[Fonts.ltiny, styles.soft]}>{t('Hello,')}</Text>
          <Text numberOfLines={1} style={[Fonts.lsmall, Fonts.semibold, Fonts.white, styles.name]}>
            {name}
          </Text>
        </View>
        <Press
          label={unread ? t('Notifications, {{unread}} unread', { unread }) : t('Notifications')}
          onPress={() => open('AlertNotif')}
          style={styles.button}
        >
          <Ionicons name="notifications-outline" size={22} color={Colors.white} />
          {unread && (
            <View style={[styles.badge, { backgroundColor: Colors.lightred }]}>
              <Text style={styles.count}>{unread}</Text>
            </View>
          )}
        </Press>
      </View>
      <View style={[styles.slogan, isShort && styles.close]}>
        <Text style={[Fonts.lregular, Fonts.bold, Fonts.white, styles.line, isShort && styles.shortLine]}>
          {t('Sell Today')}
        </Text>
        <Text
          style={[
            Fonts.lregular,
            Fonts.bold,
            styles.line,
            isShort && styles.shortLine,
            { color: Colors.secondary },
          ]}
        >
          {t('Build Tomorrow!')}
        </Text>
        <Text style={[Fonts.ltiny, Fonts.fw500, styles.soft]}>{t('Plots for Better Lives')}</Text>
      </View>
      <Image
        source={estate}
        resizeMode="contain"
        style={[styles.estate, { height: height / 5 }]}
        accessible={false}
      />
      <View style={[styles.promises, isShort && styles.close]}>
        {promises.map(({ icon, text }) => (
          <View key={icon} style={styles.promise}>
            <Ionicons name={icon} size={16} color={Colors.secondary} />
            <Text style={[Fonts.micro, Fonts.fw500, Fonts.white, styles.words]}>{t(text)}</Text>
          </View>
        ))}
      </View>
    </LinearGradient>
  );
});

const styles = StyleSheet.create({
  band: { paddingBottom: 64, borderBottomLeftRadius: 28, borderBottomRightRadius: 28 },
  // On a short phone the one thing to do next is to stand above the footer, too.
  shortBand: { paddingBottom: 56 },
  shortLine: { lineHeight: 28 },
  close: { paddingTop: 5 },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 8, paddingTop: 12 },
  button: { alignItems: 'center' },
  greeting: { flex: 1 },
  soft: { color: 'rgba(255, 255, 255, 0.85)' },
  name: { lineHeight: 24 },
  badge: {
    position: 'absolute',
    top: 3,
    left: 22,
    minWidth: 18,
    height: 18,
    paddingHorizontal: 4,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { color: palette.white, fontFamily: family('Poppins-Bold'), fontSize: 10, lineHeight: 14 },
  slogan: { paddingHorizontal: 20, paddingTop: 12 },
  line: { lineHeight: 32 },
  estate: { alignSelf: 'center', width: '100%', marginTop: -4 },
  promises: { flexDirection: 'row', gap: 6, paddingHorizontal: 16, paddingTop: 12 },
  // As wide as its words need: a third of a small phone is too little for the longest.
  promise: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 6,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: 'rgba(8, 31, 69, 0.22)',
  },
  words: { flexShrink: 1, lineHeight: 14 },
});

import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { useUnreadCounts } from '@/hooks/useInbox';
import { useTheme } from '@/theme';
import { GREEN } from '@/theme/workspace';
import { useMe } from '@/utils/me';

import { useWorkspace } from '../frame/useWorkspace';
import { displayName, roleTitle } from '../shared/advisor';
import { Gradient } from '../shared/Gradient';
import { BellButton, GLASS, HeaderButton } from '../shared/PageHeader';
import { DrawerMenu } from './DrawerMenu';

const CAVE_ARCH_HEIGHT = 24;

/** The band with the advisor's name, into which the white page bulges. */
export function HomeHeader({ children }: { children: ReactNode }) {
  const { Colors, Fonts } = useTheme();
  const { width } = useWindowDimensions();
  const me = useMe();
  const { chats } = useUnreadCounts();
  const { quickAction, exit } = useWorkspace();
  const [menuOpen, setMenuOpen] = useState(false);
  const leave = () => {
    setMenuOpen(false);
    exit();
  };

  return (
    <Gradient style={styles.band}>
      <DrawerMenu open={menuOpen} onClose={() => setMenuOpen(false)} onExit={leave} />
      <View style={styles.buttons}>
        <HeaderButton icon="menu" label="Menu" onPress={() => setMenuOpen(true)} />
        <View style={styles.fill} />
        <HeaderButton
          icon="message-square"
          label="Chats"
          count={chats}
          onPress={() => quickAction('app:ChatNotif')}
        />
        <BellButton />
      </View>
      <View style={styles.greeting}>
        <Text role="heading" numberOfLines={2} style={[Fonts.regular, Fonts.fw700, Fonts.white, styles.fill]}>
          {displayName(me?.FullName, 22)}
        </Text>
        <View style={styles.pill}>
          <View style={styles.dot} />
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.white]}>{roleTitle(me?.Role)}</Text>
        </View>
      </View>
      {children}
      <Svg width={width} height={CAVE_ARCH_HEIGHT} style={styles.arch}>
        <Path
          d={`M0 ${CAVE_ARCH_HEIGHT} Q${width / 2} ${-CAVE_ARCH_HEIGHT} ${width} ${CAVE_ARCH_HEIGHT} Z`}
          fill={Colors.white}
        />
      </Svg>
    </Gradient>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  band: {
    gap: 10,
    paddingHorizontal: 16,
    paddingTop: 10,
    paddingBottom: CAVE_ARCH_HEIGHT + 12,
    marginBottom: -14,
  },
  buttons: { flexDirection: 'row', marginHorizontal: -4 },
  greeting: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 14,
    backgroundColor: GLASS,
  },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: GREEN },
  // Half a point lower, or a hairline of the band shows below it.
  arch: { position: 'absolute', left: 0, bottom: -0.5 },
});

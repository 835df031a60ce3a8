import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Easing, Platform, StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

type RoleInfo = {
  Role?: string | null;
  DispName?: string | null;
  CustomRoleName?: string | null;
  CustomRoleDispName?: string | null;
};
type Props = { roleInfo?: RoleInfo | null; roleLoading: boolean; meRole?: string | null };

/** The user's grade in the words that the firm uses for it. */
export function RoleLabel({ roleInfo, roleLoading, meRole }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  if (roleLoading) return <Pulse />;
  const role = roleInfo?.CustomRoleDispName || roleInfo?.DispName || roleInfo?.Role || meRole;
  if (!role) return null;
  return (
    <View style={[styles.chip, { backgroundColor: Colors.skyblue }]}>
      <Text style={[Fonts.tiny, Fonts.fw500, { color: Colors.altprimary }]}>{t(role)}</Text>
    </View>
  );
}

function Pulse() {
  const [opacity] = useState(() => new Animated.Value(0.4));
  useEffect(() => {
    const fade = (toValue: number) =>
      Animated.timing(opacity, {
        toValue,
        duration: 600,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: Platform.OS !== 'web',
      });
    const loop = Animated.loop(Animated.sequence([fade(1), fade(0.4)]));
    loop.start();
    return () => loop.stop();
  }, [opacity]);
  return <Animated.View style={[styles.pulse, { opacity }]} />;
}

const styles = StyleSheet.create({
  chip: { paddingHorizontal: 12, paddingVertical: 4, borderRadius: 12 },
  // As tall as the chip that takes its place, margins counted.
  pulse: { width: 90, height: 14, marginVertical: 6, borderRadius: 7, backgroundColor: '#D5DEEA' },
});

import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import type { PlainRoute } from '@/utils/navigation';

export type CallTab = { label: string; icon: string; screen: PlainRoute };

/** The ways from a dashboard to its neighbours. None of them is ever the chosen one. */
export function CallFooter({ tabs }: { tabs: readonly CallTab[] }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { backgroundColor: Colors.white, paddingBottom: bottom }]}>
      {tabs.map(({ label, icon, screen }) => (
        <Press key={label} label={t(label)} onPress={() => nav.navigate(screen)} style={styles.tab}>
          <FontAwesome5 name={icon} solid size={22} color={Colors.grey} />
          <Text numberOfLines={1} style={[Fonts.microB, Fonts.fw500, Fonts.textnumber]}>
            {t(label)}
          </Text>
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', boxShadow: shadows.foot },
  tab: { flex: 1, alignItems: 'center', gap: 4, height: 62, paddingHorizontal: 2 },
});

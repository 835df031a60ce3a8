import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useScreenTitle } from '@/hooks/useScreenTitle';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { palette } from '@/theme/palette';

import { layout } from './layout';
import { LIGHT_BLUE } from './tints';

type Props = {
  /** Both are drawn as they are. */
  title: string;
  subtitle?: string;
  onBack?: () => void;
  /** In the primary colour alone. */
  plain?: boolean;
  /** Lies behind the texts. */
  ornament?: ReactNode;
  children?: ReactNode;
};

/** The head of a screen with a line under its title. */
export function Band({ title, subtitle, onBack, plain, ornament, children }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const heading = useScreenTitle();
  const round = (label: string, icon: IconName, onPress: () => void) => (
    <Press label={label} onPress={onPress} hitSlop={12} style={styles.target}>
      <View style={styles.round}>
        <Ionicons name={icon} size={20} color={Colors.white} />
      </View>
    </Press>
  );
  return (
    <LinearGradient colors={[Colors.primary, plain ? Colors.primary : LIGHT_BLUE]} style={styles.band}>
      {ornament}
      <View style={layout.line}>
        {round(t('Go_back'), 'arrow-back', onBack ?? nav.goBack)}
        <View {...heading} style={layout.fill}>
          <Text style={[Fonts.small, Fonts.fw600, Fonts.white, Fonts.center]}>{title}</Text>
          {subtitle ? <Text style={[Fonts.tiny, Fonts.white, Fonts.center]}>{subtitle}</Text> : null}
        </View>
        {round(t('Home'), 'home-outline', () => nav.reset('CommonDashboard'))}
      </View>
      {children}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  band: { paddingHorizontal: 10, paddingVertical: 10, gap: 8, overflow: 'hidden' },
  target: { alignItems: 'center' },
  round: {
    width: 38,
    height: 38,
    borderRadius: 19,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.glass,
  },
});

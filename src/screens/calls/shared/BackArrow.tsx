import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

/** The way back in a header of the call screens' own. */
export function BackArrow({ style }: { style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  return (
    <Press label={t('Go_back')} onPress={nav.goBack} style={[styles.arrow, style]}>
      <Ionicons name="arrow-back-sharp" size={22} color={Colors.white} />
    </Press>
  );
}

const styles = StyleSheet.create({ arrow: { alignItems: 'center' } });

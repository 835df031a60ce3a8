import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

/** The last words of a product home. */
export function ClosingNote() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View>
      <Text style={[Fonts.medium, Fonts.bold, styles.slogan]}>{t('Money matters,\nmade simple.')}</Text>
      <Text style={[Fonts.tiny, Fonts.center, { color: Colors.textGray400 }]}>
        {t('Made with')} <Ionicons name="heart" size={12} color={Colors.red} /> {t('by the {{brand}} Team')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  slogan: { color: '#CFE0EE', paddingHorizontal: 24, paddingVertical: 20, lineHeight: 38 },
});

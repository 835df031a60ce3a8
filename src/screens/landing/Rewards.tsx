import { useTranslation } from 'react-i18next';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

export default function Rewards() {
  const { t } = useTranslation();
  const { Colors, Fonts, Images } = useTheme();
  const line = [Fonts.ssmall, Fonts.center, styles.line, { color: Colors.textGray400 }];
  return (
    <View style={styles.page}>
      <ScreenHeader headerName="Rewards" />
      <ScrollView contentContainerStyle={styles.content}>
        <Image
          source={Images.screens.user.dashboard.noreward}
          style={styles.picture}
          resizeMode="contain"
          accessible={false}
        />
        <Text style={[Fonts.regular, Fonts.semibold, Fonts.textblue, styles.oops]}>{t('Oops!')}</Text>
        <Text style={line}> {t('No_rewards_are_available_at_this_moment')}</Text>
        <Text style={line}> {t('Please_check_back_later')}</Text>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  picture: { width: 220, height: 200 },
  oops: { marginTop: 16, marginBottom: 8 },
  line: { lineHeight: 24 },
});

import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { useDrawer } from '@/components/ui/DrawerContext';
import { useBackButton } from '@/hooks/useBackButton';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { restore, type ScreenProps } from '@/utils/navigation';

/** Takes the place of a screen whose server could not be reached, and gives it back. */
export default function Offline({ route }: ScreenProps<'OfflineScreen'>) {
  const { t } = useTranslation();
  const { fromScreen, fromParams } = route.params ?? {};
  const { Images, Fonts, Colors } = useTheme();
  const drawer = useRef(useDrawer());
  useEffect(() => void drawer.current.closeDrawer(), []);
  useBackButton(() => true);
  return (
    <View style={styles.page}>
      <Image
        source={Images.error.InternetError}
        style={styles.picture}
        resizeMode="contain"
        accessible={false}
      />
      <Text role="heading" style={[Fonts.regular, Fonts.semibold, Fonts.textblue, Fonts.center]}>
        {t("Oops! You're Offline")}
      </Text>
      <Button
        text="Try Again"
        onClick={() => fromScreen && restore(fromScreen, fromParams)}
        containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
    padding: 32,
    backgroundColor: palette.white,
  },
  picture: { width: 220, height: 220 },
  button: { minWidth: 180, borderRadius: 14 },
});

import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';

import { Picture, type PictureName } from './Picture';

/** What a page is for, above its content. Both texts are looked up in the translations. */
export function Hero({ title, text, picture }: { title: string; text: string; picture: PictureName }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <LinearGradient
      colors={[Colors.altprimary, Colors.primary]}
      start={{ x: 0.2, y: 0 }}
      end={{ x: 1.2, y: 1 }}
      style={styles.hero}
    >
      <View style={styles.words}>
        <Text style={[Fonts.small, Fonts.bold, Fonts.white]}>{t(title)}</Text>
        <Text style={[Fonts.tiny, Fonts.white]}>{t(text)}</Text>
      </View>
      <Picture name={picture} style={styles.scene} />
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  hero: { flexDirection: 'row', alignItems: 'center', paddingLeft: 16, paddingRight: 4, borderRadius: 18 },
  words: { flex: 1, gap: 4, paddingVertical: 14 },
  scene: { width: 116, height: 87, marginVertical: 6 },
});

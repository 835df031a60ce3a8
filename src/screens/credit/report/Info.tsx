import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { Imageurl } from '@/components/ui/Imageurl';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';
import { across, palette } from '@/theme/palette';

const bands = [
  { name: 'Excellent', color: palette.secondary, tint: '#F0FFF7', range: '800 - 900' },
  { name: 'Very Good', color: '#44E2D2', tint: '#F0FDFF', range: '750 - 799' },
  { name: 'Good', color: '#199EF3', tint: '#F0F8FF', range: '650 - 749' },
  { name: 'Fair', color: '#FFC606', tint: '#FFFAF0', range: '600 - 649' },
  { name: 'Poor', color: '#FF8A4B', tint: '#FFF6F0', range: '400 - 599' },
  { name: 'Very Bad', color: '#F6676A', tint: '#FFF0F0', range: '300 - 399' },
];

/** What the score bands mean.  */
export function Info({ open, setOpen }: { open: boolean; setOpen: (open: boolean) => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { height } = useWindowDimensions();
  return (
    <Sheet open={open} setOpen={setOpen} label={t('Understand Credit Score')} height={640} radius={20}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue]}>
          {t('Understand Credit Score')}
        </Text>
        <Text style={[Fonts.ssmall, Fonts.textblue, styles.text]}>
          {t(
            'Your credit score (300-900) is a 3-digit number. A higher score can get you better loan rates and lower fees.',
          )}
        </Text>
        <View style={styles.table}>
          <View style={[styles.row, styles.head]}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, styles.cell]}>{t('Category')}</Text>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t('Score Range')}</Text>
          </View>
          {bands.map(({ name, color, tint, range }) => (
            <LinearGradient
              key={name}
              colors={[tint, Colors.white]}
              locations={[0, 0.5]}
              {...across}
              style={[styles.row, styles.band, { borderLeftColor: color }]}
            >
              <View style={styles.cell}>
                <Text
                  style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, styles.name, { backgroundColor: color }]}
                >
                  {t(name)}
                </Text>
              </View>
              <Text style={[Fonts.ssmall, Fonts.fw500, { color: Colors.altprimary }]}>{range}</Text>
            </LinearGradient>
          ))}
        </View>
        <View style={[styles.strip, { minHeight: height / 10 }]}>
          <Imageurl path="credit-score" name="girl.png" style={styles.picture} />
          <Text style={[Fonts.ltiny, Fonts.textblue, Fonts.center, styles.cell]}>
            {t('These score ranges are generally accepted in the industry.')}
          </Text>
          <Imageurl path="credit-score" name="coin.png" style={styles.picture} />
        </View>
      </ScrollView>
      <Button
        text="Thanks, I Understood"
        onClick={() => setOpen(false)}
        containerStyle={[styles.button, { backgroundColor: Colors.altprimary }]}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingBottom: 16, gap: 12 },
  text: { lineHeight: 22 },
  table: { overflow: 'hidden', borderRadius: 12, borderWidth: 1, borderColor: '#EEF1FA' },
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 9 },
  head: { backgroundColor: '#9CABE4' },
  band: { borderLeftWidth: 2 },
  cell: { flex: 1, alignItems: 'flex-start' },
  name: { paddingHorizontal: 10, paddingVertical: 2, borderRadius: 10, overflow: 'hidden' },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 10,
    borderRadius: 12,
    backgroundColor: '#FFFCED',
  },
  picture: { width: 48, height: 48 },
  button: { marginHorizontal: 20, borderRadius: 14, minHeight: 52 },
});

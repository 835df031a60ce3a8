import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Support } from '@/components/shell/Support';
import { Button } from '@/components/ui/Button';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';

/** Offers help with a poor credit profile. */
export function Banner() {
  const { t } = useTranslation();
  const { Fonts, Images } = useTheme();
  const { height } = useWindowDimensions();
  const { scorebg, scorebanner, Varomax } = Images.screens.user;
  const [open, setOpen] = useState(false);
  return (
    <View style={styles.card}>
      <Image source={scorebg} style={styles.ground} accessible={false} />
      <View style={styles.row}>
        <Image source={scorebanner} style={styles.person} resizeMode="contain" accessible={false} />
        <View style={styles.words}>
          <Image source={Varomax} style={styles.mark} resizeMode="contain" alt="Varomax" />
          <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.white]}>
            {t('Expert assistance for negative credit profiles')}
          </Text>
        </View>
      </View>
      <Button
        text="Contact Now"
        onClick={() => setOpen(true)}
        containerStyle={styles.button}
        style={styles.low}
      />
      <Sheet open={open} setOpen={setOpen} label={t('Reach_out_to_us')}>
        <View style={{ minHeight: height / 2.5 - 40 }}>
          <Support handleCloseModal={() => setOpen(false)} />
        </View>
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, borderRadius: 20, overflow: 'hidden' },
  ground: { position: 'absolute', width: '100%', height: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingTop: 12, paddingHorizontal: 14 },
  person: { width: 120, height: 112 },
  words: { flex: 1, gap: 6 },
  mark: { width: 140, height: 36 },
  button: { margin: 14, marginTop: 0, borderRadius: 14 },
  low: { paddingVertical: 10 },
});

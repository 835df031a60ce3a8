import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View } from 'react-native';

import { LoopingLottie } from '@/components/ui/LoopingLottie';
import { Press } from '@/components/ui/Press';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';
import { mail } from '@/utils/contactLinks';

import { isEligible } from '../../shared/useScore';
import { offerStyles } from '../offerStyles';

/** The verdict: up to which amount lenders may go, or whom to ask when they will not lend. */
export function FOIR({ score, maxLoan }: { score?: number; maxLoan?: number }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images } = useTheme();
  const { star, tick, exclamation } = Images.screens.user;
  const title = [Fonts.lsmall, Fonts.fw600, Fonts.textblue, Fonts.center];
  const words = [Fonts.ssmall, Fonts.textnumber, Fonts.center];
  const { supportMail } = buildConfig;

  if (!isEligible(score)) {
    return (
      <View style={[offerStyles.card, styles.banner, styles.refused]}>
        <LoopingLottie source={exclamation} style={styles.film} />
        <Text role="heading" style={title}>
          {t('Sorry! We are unable to offer you a loan at the moment')}
        </Text>
        <Text style={words}>{t('For further support, write to us at')}</Text>
        <Press role="link" label={supportMail} onPress={() => mail(supportMail)} style={styles.link}>
          <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.link, styles.address]}>{supportMail}</Text>
        </Press>
      </View>
    );
  }
  return (
    <View style={[offerStyles.card, styles.banner, styles.eligible]}>
      <View style={styles.burst}>
        <Image source={star} accessible={false} style={styles.star} />
        <LoopingLottie source={tick} style={styles.film} />
      </View>
      <Text role="heading" style={title}>
        {t('Congratulations!')}
      </Text>
      <Text style={words}>{t('You are eligible for up to')}</Text>
      <Text
        style={[Fonts.lregular, Fonts.bold, Fonts.center, { color: maxLoan ? Colors.gain : Colors.error }]}
      >
        {maxLoan ? writeAmount(maxLoan, { fixed: 0 }) : t('Over Obligations')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { alignItems: 'center', gap: 2 },
  eligible: { backgroundColor: '#D6FFEB' },
  refused: { backgroundColor: '#f8f8ff' },
  burst: { width: 84, height: 84, alignItems: 'center', justifyContent: 'center' },
  star: { position: 'absolute', width: 84, height: 84 },
  film: { width: 56, height: 56 },
  link: { marginVertical: -10 },
  address: { textDecorationLine: 'underline' },
});

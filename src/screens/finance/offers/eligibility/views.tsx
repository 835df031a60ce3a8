import FontAwesome from '@expo/vector-icons/FontAwesome';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { GradientBox } from '@/components/ui/GradientBox';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { EmiModal } from '@/screens/calculators/shared/EmiModal';
import { retrieveCreditScoreMeter } from '@/screens/credit/shared/bands';
import { ScoreGauge } from '@/screens/credit/shared/ScoreGauge';
import { useTheme } from '@/theme';

import { offerStyles } from '../offerStyles';
import { FOIR } from './FOIR';

/** For an application that no credit report speaks for or against. */
export function Acknowledgement() {
  const { t } = useTranslation();
  const { Fonts, Images } = useTheme();
  return (
    <View style={styles.thanks}>
      <Text style={[Fonts.small, Fonts.fw500, Fonts.textblue, Fonts.center]}>
        {t(
          'Thank you, We have received your application. Our support executive will get back to you shortly.',
        )}
      </Text>
      <Image
        source={Images.screens.user.dashboard.leadsuccess}
        accessible={false}
        resizeMode="contain"
        style={styles.success}
      />
    </View>
  );
}

/** For a score that lenders accept. */
export function MinusCibil({
  score,
  maxLoan,
  requested,
}: {
  score?: number;
  maxLoan?: number;
  requested?: number | null;
}) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [calculating, setCalculating] = useState(false);
  return (
    <>
      <FOIR score={score} maxLoan={maxLoan} />
      <ScoreCard score={score} large />
      <OffersStrip />
      <Press
        role="link"
        label={t('Check EMI Using Calculator')}
        onPress={() => setCalculating(true)}
        style={styles.link}
      >
        <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.link, Fonts.center, styles.underlined]}>
          {t('Check EMI Using Calculator')}
        </Text>
      </Press>
      {calculating && <EmiModal loan={{ amt: requested }} close={() => setCalculating(false)} />}
    </>
  );
}

const tips = [
  ['Pay Bills on Time', 'Your payment history makes up 35% of your credit score, so set up autopay.', 'send'],
  [
    'Keep Credit Utilization Low',
    'Try to use under 30% of your limit, and under 10% for the best impact.',
    'money',
  ],
  [
    "Don't Close Old Accounts",
    'Keeping older accounts open helps maintain a longer credit history.',
    'money',
  ],
  ['Limit Hard Inquiries', 'Too many applications lower your score, so only apply when necessary.', 'money'],
] as const;

export function LowScore({ score }: { score?: number }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images } = useTheme();
  return (
    <>
      <FOIR score={score} />
      <ScoreCard score={score} />
      <OffersStrip />
      <View style={offerStyles.card}>
        <View style={[styles.plate, { backgroundColor: Colors.altprimary }]}>
          <Image
            source={Images.screens.user.Varomax}
            alt="Varomax"
            resizeMode="contain"
            style={styles.programme}
          />
        </View>
        <View>
          {tips.map(([title, text, icon], index) => (
            <View key={title} style={styles.tip}>
              <View style={styles.track}>
                <View style={[styles.icon, { backgroundColor: Colors.skyblue }]}>
                  <FontAwesome name={icon} size={15} color={Colors.altprimary} aria-hidden />
                </View>
                {index < tips.length - 1 && (
                  <View style={[styles.thread, { backgroundColor: Colors.primLightDarker }]} />
                )}
              </View>
              <View style={styles.advice}>
                <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
                <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t(text)}</Text>
              </View>
            </View>
          ))}
        </View>
      </View>
    </>
  );
}

function ScoreCard({ score, large }: { score?: number; large?: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const size = large
    ? { radius: 45, fill: score }
    : { radius: 36, Circle: 50, bg: 30, scoreSize: 20, top: -6 };
  return (
    <GradientBox
      colors={[Colors.altprimary, Colors.textGray800]}
      style={[offerStyles.card, styles.score, !large && Layout.row]}
    >
      <View style={large ? styles.largeGauge : styles.gauge}>
        <ScoreGauge key={score} cscore={score} {...size} />
      </View>
      <View style={[styles.verdict, !large && Layout.fill]}>
        <Text style={[Fonts.ltiny, Fonts.white, large && Fonts.center]}>
          {retrieveCreditScoreMeter(score, 'overallScore', 'comp', t)}
        </Text>
        <Button
          text="Get_Insights"
          onClick={() => nav.navigate('UserCreditReport')}
          containerStyle={[offerStyles.button, { backgroundColor: Colors.white }]}
          style={offerStyles.lowButton}
          textStyle={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}
        />
      </View>
    </GradientBox>
  );
}

function OffersStrip() {
  const { t } = useTranslation();
  const { Fonts, Images, Layout } = useTheme();
  return (
    <View style={[offerStyles.card, offerStyles.row]}>
      <Text style={[Layout.fill, Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>
        {t('You have')} <Text style={[Fonts.fw600, styles.quick]}>{t('Quick & easy')}</Text>{' '}
        {t('cash loan offers for you')}
      </Text>
      <Image source={Images.screens.user.doller} accessible={false} style={styles.offer} />
    </View>
  );
}

const styles = StyleSheet.create({
  thanks: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 24 },
  success: { width: '100%', height: 230 },
  link: { marginHorizontal: 16, marginBottom: 14 },
  underlined: { textDecorationLine: 'underline' },
  plate: { padding: 16, borderRadius: 12 },
  programme: { width: '100%', height: 44 },
  tip: { flexDirection: 'row', gap: 12 },
  track: { alignItems: 'center' },
  icon: { width: 34, height: 34, borderRadius: 17, alignItems: 'center', justifyContent: 'center' },
  thread: { flex: 1, width: 1 },
  advice: { flex: 1, gap: 2, paddingTop: 4, paddingBottom: 14 },
  score: { alignItems: 'center', overflow: 'hidden' },
  gauge: { margin: 4 },
  largeGauge: { marginTop: 18, marginBottom: 10 },
  verdict: { gap: 10 },
  quick: { color: '#F76A11' },
  offer: { width: 44, height: 44 },
});

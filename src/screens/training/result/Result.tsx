import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { LoadingPage } from '@/components/ui/LoadingPage';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { updateMe } from '@/session/init';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { GETMYRESULT } from '../exam/documents';
import { ParticleEmitter } from './ParticleEmitter';
import { lookOf, scoreOf } from './score';
import { ScoreBar } from './ScoreBar';

/** How an attempt went. */
export default function Result({ route }: ScreenProps<'TestResult'>) {
  const { id } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const { answer: result, state, reload } = useRead(GETMYRESULT, { AttemptId: id });
  const [hasCelebrated, setCelebrated] = useState(false);
  const passed = result?.Result === 'P';

  useEffect(() => {
    if (passed) void updateMe();
  }, [passed]);
  const toIntro = () => nav.popTo('OnlineTest');

  if (!result) return state === 'loading' ? <LoadingPage /> : <LoadError onRetry={reload} />;
  const { message, subtitle, ring, track, ground } = lookOf(result.Result);
  const { percent, correct, incorrect } = scoreOf(result);
  const [before, stressed, after] = t(message).split(/(You passed)/);
  return (
    <LinearGradient colors={[ground, Colors.white]} style={Layout.fill}>
      <ScreenHeader onPale home={false} onPress={toIntro} />
      <ScrollView contentContainerStyle={styles.page}>
        <View>
          <Text role="heading" style={[Fonts.regular, Fonts.fw600, Fonts.primary, Fonts.center]}>
            {before}
            <Text style={{ color: Colors.gain }}>{stressed}</Text>
            {after}
          </Text>
          <Text style={[Fonts.ltiny, Fonts.textnumber, Fonts.center]}>{t(subtitle)}</Text>
        </View>
        <ScoreBar Percentage={percent} strokeClr={ring} strokeBg={track} />
        <View style={[Layout.row, styles.tiles]}>
          <Count count={incorrect} label={t('Incorrect\nAnswers')} color="#C3402A" tone="#FFDED1" />
          <Count count={correct} label={t('Correct\nAnswers')} color={Colors.gain} tone="#D3FFD1" />
        </View>
        {result.Result !== 'Q' && (
          <Press
            role="link"
            label={t('Click to Review Answers')}
            onPress={() => nav.navigate('AnswerReview', { id })}
          >
            <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.link, Fonts.center, styles.link]}>
              {t('Click to Review Answers')}
            </Text>
          </Press>
        )}
      </ScrollView>
      <ScreenFoot>
        {passed ? (
          <WideButton text="View Certificate" onClick={() => nav.navigate('StartKyc')} />
        ) : (
          <WideButton text="Reattempt" color={Colors.primary} onClick={toIntro} />
        )}
      </ScreenFoot>
      {passed && !hasCelebrated && <ParticleEmitter onClose={() => setCelebrated(true)} />}
    </LinearGradient>
  );
}

function Count({ count, label, color, tone }: { count: number; label: string; color: string; tone: string }) {
  const { Colors, Fonts } = useTheme();
  return (
    <LinearGradient colors={[tone, Colors.white]} style={[styles.tile, { borderColor: tone }]}>
      <Text style={[Fonts.slarge, Fonts.fw600, { color }]}>{count}</Text>
      <Text style={[Fonts.ssmall, Fonts.center, { color }]}>{label}</Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'space-evenly', gap: 12, paddingHorizontal: 16 },
  tiles: { gap: 12 },
  tile: { flex: 1, alignItems: 'center', padding: 10, borderWidth: 1, borderRadius: 18 },
  link: { textDecorationLine: 'underline' },
});

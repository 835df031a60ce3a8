import { useQuery } from '@apollo/client/react';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Image } from '@/components/ui/Image';
import { Imageurl } from '@/components/ui/Imageurl';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';

import { MYQUIZS, NEWMYATTEMPT } from '../documents';
import { layout } from '../layout';
import { firstQuiz, PICTURES } from '../progress';
import { Counts } from './Counts';

/** The exam's figures, and its start. */
export default function OnlineTestScreen() {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  const nav = useNav();
  const { data, refetch } = useQuery(MYQUIZS);
  // Asked again, the server names the attempt that is open.
  const [create, creating] = useSave(NEWMYATTEMPT, { repeat: true });
  const [attempt, setAttempt] = useState<string>();
  const quiz = firstQuiz(data?.MyQuizs);

  // Coming back shows the figures, never a countdown.
  useFocusEffect(
    useCallback(() => {
      setAttempt(undefined);
      return () => setAttempt(undefined);
    }, []),
  );

  const start = async () => {
    // The list may have failed: nothing else on this screen asks for it again.
    const asked = quiz ?? firstQuiz((await refetch().catch(() => undefined))?.data?.MyQuizs);
    if (!asked) return showMessage({ type: 'danger', message: t('Something went wrong') });
    const outcome = await create({ QuizId: asked.Id });
    if (outcome.ok) setAttempt(outcome.data.NewMyAttempt?.Id);
  };

  if (attempt)
    return <Counts count={3} onEnd={() => nav.navigate('Test', { id: attempt, qrefetch: refetch })} />;
  const figure = [Fonts.large, Fonts.fw600, Fonts.textblue];
  const caption = [Fonts.ltiny, Fonts.textnumber, Fonts.center];
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.shadowmediumblue }]}>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={[styles.banner, { backgroundColor: Colors.primary }]}>
          <Image source={Images.screens.user.circlebg} contentFit="cover" style={StyleSheet.absoluteFill} />
          <ScreenHeader Color="transparent" onPress={() => nav.navigate('StartKyc')} />
          <Text role="heading" style={[Fonts.regular, Fonts.bold, Fonts.white, Fonts.center, layout.inset]}>
            {t('Exam for POSP\nCertification Training')}
          </Text>
          <Text style={[Fonts.ssmall, Fonts.white, Fonts.center, layout.inset]}>
            {t('Complete the test\n Earn up to ₹1 lakh per month!')}
          </Text>
        </View>
        <Imageurl path={PICTURES} name="batch.png" style={styles.badge} />
        <View style={[Layout.row, layout.inset, styles.tiles]}>
          <View style={[cardStyle, styles.tile]}>
            <Text style={figure}>{quiz?.NoOfQuestions ?? 12}</Text>
            <Text style={caption}>{t('No. of\nQuestions')}</Text>
          </View>
          <View style={[cardStyle, styles.tile]}>
            <Text style={figure}>
              {quiz?.TimeLimitMins ?? 30}
              <Text style={Fonts.ssmall}>{t('min')}</Text>
            </Text>
            <Text style={caption}>{t('Time of\nExamination')}</Text>
          </View>
        </View>
        <View style={[cardStyle, layout.inset, Layout.rowHCenter, styles.strip]}>
          <Text style={[Layout.fill, Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>
            {t('Minimum\nRequired to Pass')}
          </Text>
          <Text style={[figure, { color: Colors.gain }]}>{`${quiz?.MinPassPercentage ?? 60}%`}</Text>
        </View>
      </ScrollView>
      <ScreenFoot>
        <Text style={[Fonts.microB, Fonts.textnumber, Fonts.center]}>
          {t('Terms & Conditions : Training completion and exam pass\nare mandatory for POSP certification.')}
        </Text>
        <WideButton
          text="Start Now"
          onClick={start}
          busy={creating}
          color={Colors.primary}
          textStyle={Fonts.bold}
        />
      </ScreenFoot>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, paddingBottom: 12 },
  banner: {
    gap: 4,
    paddingBottom: 58,
    borderBottomLeftRadius: 36,
    borderBottomRightRadius: 36,
    overflow: 'hidden',
  },
  badge: { alignSelf: 'center', width: 84, height: 92, marginTop: -62 },
  tiles: { gap: 12 },
  tile: { flex: 1, alignItems: 'center', gap: 0, padding: 10 },
  strip: { paddingHorizontal: 20, paddingVertical: 12 },
});

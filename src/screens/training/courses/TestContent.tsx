import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useNav } from '@/hooks/useNav';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';

import { MYQUIZS } from '../documents';
import { layout } from '../layout';
import { firstQuiz, PICTURES } from '../progress';
import { Banner } from './Banner';

/** The way to the test and, once that is passed, to the certificate. The test may come before the courses' end. */
export function TestContent(_props: { isCourseCompleted?: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const me = useMe();
  const read = useRead(MYQUIZS, undefined, { silent: true });
  // The test can be passed inside a course, too.
  useOnReturn(read.reload);
  const quiz = firstQuiz(read.rows);

  if (me?.PosInsurance?.OtherPos === true) return null;
  if (read.state === 'loading') return <Spinner />;
  if (read.rows.some(({ Result }) => Result === true)) {
    return (
      <View style={[cardStyle, layout.inset, styles.panel]}>
        <Imageurl key="passed" path={PICTURES} name="certificate.png" style={styles.picture} />
        <View style={styles.words}>
          <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t('Sell & Earn more')}</Text>
          <Text style={[Fonts.small, Fonts.bold, Fonts.textblue]}>{t('Get Rewarded Big!')}</Text>
          <TestStatus
            name="View Certificate"
            onPress={() => nav.navigate('Certificate', { id: quiz?.QuizId ?? '' })}
          />
        </View>
      </View>
    );
  }
  return (
    <View style={[cardStyle, layout.inset, styles.offer, { backgroundColor: Colors.altprimary }]}>
      <Banner picture="coursebg.png">
        <Text style={[Fonts.ssmall, Fonts.white]}>
          {`${t('Join as a')}\n`}
          <Text style={[Fonts.lsmall, Fonts.bold]}>{t('Certified POSP')}</Text>
          {`\n${t('Today!!')}`}
        </Text>
      </Banner>
      <View style={[cardStyle, styles.panel]}>
        <Imageurl path={PICTURES} name="training.png" style={styles.icon} />
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, styles.words]}>
          {t('POSP\nCertification\nTraining')}
        </Text>
        <TestStatus name="Take Test" onPress={() => nav.navigate('OnlineTest', { id: quiz?.Id })} />
      </View>
    </View>
  );
}

function TestStatus({ name, onPress }: { name: string; onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Press label={t(name)} onPress={onPress} style={[styles.button, { backgroundColor: Colors.secondary }]}>
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, styles.caption]}>{t(name)}</Text>
      <Ionicons name="chevron-forward" size={16} color={Colors.textGray800} />
    </Press>
  );
}

const styles = StyleSheet.create({
  offer: { gap: 0, padding: 0 },
  panel: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 14 },
  picture: { width: 112, height: 96 },
  icon: { width: 52, height: 52 },
  words: { flex: 1, gap: 4, alignItems: 'flex-start' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingLeft: 14,
    paddingRight: 10,
    borderRadius: 22,
  },
  caption: { flexShrink: 1 },
});

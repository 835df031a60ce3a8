import { useApolloClient } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Fact } from '@/components/ui/Fact';
import { Image } from '@/components/ui/Image';
import { Imageurl } from '@/components/ui/Imageurl';
import { Page } from '@/components/ui/Page';
import { ProgressBar } from '@/components/ui/ProgressBar';
import { outcomeOf } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { MYSESSIONS, UPDATEMYSESSIONATTEMPT, type Report, type SessionRow } from '../documents';
import { layout } from '../layout';
import { CERTIFICATION_COURSE, coursePicture, getPer, PICTURES, shortDuration } from '../progress';
import { reloadMe } from '../reloadMe';

const context = { silent: true };

/** The sessions of one course, with the user's progress in each. */
export default function SessionScreen({ route }: ScreenProps<'Session'>) {
  const { id, crefetch } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const client = useApolloClient();
  const read = useRead(MYSESSIONS, { CourseId: id }, context);

  // Not through `useSave`: two equal reports on their way are two, and each adds its seconds.
  const report = async (Input: Report) => {
    const sent = client.mutate({
      mutation: UPDATEMYSESSIONATTEMPT,
      variables: { Input },
      fetchPolicy: 'no-cache',
      context,
    });
    if ((await outcomeOf(sent)).ok) await Promise.allSettled([read.reload(), crefetch?.(), reloadMe()]);
  };
  const open = (session: SessionRow) =>
    nav.navigate('SessionContent', { session, id, UpdateMySessionAttempt: (Input) => void report(Input) });

  const sessions = read.rows;
  const course = sessions[0]?.Course;
  const line = <View style={[styles.line, { borderColor: Colors.shadowlightblue }]} />;
  return (
    <Page header={{ onPale: true }} read={read} style={styles.page}>
      <Text role="heading" style={[Fonts.regular, Fonts.fw600, Fonts.textblue]}>
        {course?.Name || CERTIFICATION_COURSE}
      </Text>
      <Image source={coursePicture(id)} contentFit="cover" style={[layout.awaited, styles.cover]} />
      <Card style={styles.facts}>
        <Fact icon="time-outline" text={shortDuration(course?.NoOfMins)} />
        {line}
        <Fact icon="language-outline" text={t('English')} />
        {line}
        <Fact
          icon="library-outline"
          text={`${sessions.length} ${t(sessions.length > 1 ? 'modules' : 'module')}`}
        />
      </Card>
      <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>
        {t('Course Content')}
      </Text>
      {sessions.map((session) => (
        <Row key={session.Id} session={session} onPress={() => open(session)} />
      ))}
    </Page>
  );
}

function Row({ session, onPress }: { session: SessionRow; onPress: () => void }) {
  const { Colors, Fonts } = useTheme();
  const { Title, Type, CompletedMins, NoOfMins } = session;
  const isQuiz = Type === 'Quiz';
  const percent = getPer(CompletedMins, NoOfMins);
  return (
    <Card label={isQuiz ? (Title ?? '') : `${Title ?? ''}, ${percent}%`} onPress={onPress} style={styles.row}>
      {isQuiz ? (
        <Ionicons name="help-circle" size={40} color={Colors.primary} />
      ) : (
        <Imageurl path={PICTURES} name={Type === 'Video' ? 'video.png' : 'pdf.png'} />
      )}
      <View style={styles.words}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{Title}</Text>
        {!isQuiz && (
          <>
            <ProgressBar completed={percent} bgcolor={percent === 100 ? Colors.success : undefined} />
            <View style={styles.figures}>
              <Text
                style={[Fonts.tiny, Fonts.textnumber]}
              >{`${shortDuration(CompletedMins)}/${shortDuration(NoOfMins)}`}</Text>
              <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textnumber]}>{`${percent}%`}</Text>
            </View>
          </>
        )}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: 0 },
  cover: { height: 160, borderRadius: 18 },
  facts: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly', paddingVertical: 12 },
  line: { height: 22, borderWidth: 0.5, borderStyle: 'dotted' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  words: { flex: 1, gap: 5 },
  figures: { flexDirection: 'row', justifyContent: 'space-between' },
});

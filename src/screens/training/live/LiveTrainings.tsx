import { useQuery } from '@apollo/client/react';
import dayjs from 'dayjs';
import { Image } from 'expo-image';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { Imageurl } from '@/components/ui/Imageurl';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';

import { MYTRAININGS, type LiveTraining } from '../documents';
import { Fact } from '../Fact';
import { look } from '../look';
import { PICTURES } from '../progress';
import { canAccessMeeting, handleShareMeetLink, joinMeeting } from './meetingWindow';

/** The online meetings from three days ago on. Without any it draws nothing. */
export function LiveTrainings() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [since] = useState(() => dayjs().subtract(3, 'day').format('YYYY-MM-DD HH:mm:ss'));
  const { data } = useQuery(MYTRAININGS, {
    variables: {
      Filters: { Conditions: [`StartTime,>=,${since}`], Sort: [{ Field: 'CreatedAt', Order: 'desc' }] },
    },
    context: { silent: true },
  });
  const trainings = data?.MyTrainings?.Trainings;
  if (!trainings?.length) return null;
  return (
    <View style={styles.block}>
      <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textnumber, look.inset]}>
        {t('Live Trainings')}
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={look.strip}>
        {trainings.map((training) => (
          <TrainingCard key={training.Id} training={training} />
        ))}
      </ScrollView>
    </View>
  );
}

function TrainingCard({ training }: { training: LiveTraining }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  const { width } = useWindowDimensions();
  const { ConductingPerson, Description, Title, StartTime } = training;
  const small = { style: styles.buttonArea, textStyle: Fonts.ltiny };
  return (
    <View style={{ width: width * 0.85 }}>
      <View style={[styles.tab, { backgroundColor: Colors.secondary }]} />
      <View style={[look.card, styles.card]}>
        <View style={[Layout.rowHCenter, styles.spaced]}>
          <Image
            source={training.Image ? serverConfig.imgBaseUrl + training.Image : Images.drawer.profile}
            style={styles.trainer}
          />
          <View style={Layout.fill}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{ConductingPerson}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{Description}</Text>
          </View>
          <Imageurl path={PICTURES} name="zoom.png" />
        </View>
        <Text
          style={[look.grow, Fonts.ltiny, Fonts.fw500, Fonts.textblue]}
        >{`${t('Topic :')} ${Title ?? ''}`}</Text>
        <View style={[Layout.rowHCenter, styles.when, { backgroundColor: Colors.shadowmediumblue }]}>
          <View style={look.grow}>
            <Fact icon="calendar-outline" text={getMomentDate(StartTime, 'DD MMM, ddd') ?? ''} />
            <Fact icon="time-outline" text={getMomentDate(StartTime, 'h:mm A') ?? ''} />
          </View>
          <Button
            {...small}
            text="Share"
            onClick={() => handleShareMeetLink(training)}
            containerStyle={[
              styles.button,
              { backgroundColor: Colors.primary },
              !canAccessMeeting(training, 'share') && styles.dimmed,
            ]}
          />
          <Button
            {...small}
            text="Join now"
            onClick={() => joinMeeting(training)}
            containerStyle={[styles.button, !canAccessMeeting(training, 'join') && styles.dimmed]}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  tab: { width: 60, height: 5, marginLeft: 22, borderTopLeftRadius: 5, borderTopRightRadius: 5 },
  card: { flexGrow: 1, gap: 10, padding: 12 },
  spaced: { gap: 10 },
  trainer: { width: 47, height: 47, borderRadius: 24 },
  when: { flexWrap: 'wrap', gap: 6, padding: 8, borderRadius: 14 },
  button: { borderRadius: 12 },
  buttonArea: { paddingHorizontal: 12, paddingVertical: 4 },
  dimmed: { opacity: 0.4 },
});

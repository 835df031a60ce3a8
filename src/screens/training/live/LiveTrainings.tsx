import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Fact } from '@/components/ui/Fact';
import { Image } from '@/components/ui/Image';
import { Imageurl } from '@/components/ui/Imageurl';
import { SmallButton } from '@/components/ui/SmallButton';
import { useRead } from '@/hooks/useRead';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';

import { MYTRAININGS, type LiveTraining } from '../documents';
import { layout } from '../layout';
import { PICTURES } from '../progress';
import { canAccessMeeting, handleShareMeetLink, joinMeeting } from './meetingWindow';

/** The online meetings from three days ago on. Without any it draws nothing. */
export function LiveTrainings() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [since] = useState(() => dayjs().subtract(3, 'day').format('YYYY-MM-DD HH:mm:ss'));
  const { rows: trainings } = useRead(
    MYTRAININGS,
    { Filters: { Conditions: [`StartTime,>=,${since}`], Sort: [{ Field: 'CreatedAt', Order: 'desc' }] } },
    { silent: true },
  );
  if (!trainings.length) return null;
  return (
    <View style={styles.block}>
      <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textnumber, layout.inset]}>
        {t('Live Trainings')}
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={layout.strip}>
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
  return (
    <View style={{ width: width * 0.85 }}>
      <View style={[styles.tab, { backgroundColor: Colors.secondary }]} />
      <View style={[cardStyle, styles.card]}>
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
          style={[styles.grow, Fonts.ltiny, Fonts.fw500, Fonts.textblue]}
        >{`${t('Topic :')} ${Title ?? ''}`}</Text>
        <View style={[Layout.rowHCenter, styles.when, { backgroundColor: Colors.shadowmediumblue }]}>
          <View style={styles.grow}>
            <Fact icon="calendar-outline" text={getMomentDate(StartTime, 'DD MMM, ddd') ?? ''} />
            <Fact icon="time-outline" text={getMomentDate(StartTime, 'h:mm A') ?? ''} />
          </View>
          <SmallButton
            text="Share"
            onPress={() => handleShareMeetLink(training)}
            color={Colors.primary}
            style={!canAccessMeeting(training, 'share') && styles.dimmed}
          />
          <SmallButton
            text="Join now"
            onPress={() => joinMeeting(training)}
            color={Colors.secondary}
            style={!canAccessMeeting(training, 'join') && styles.dimmed}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  grow: { flexGrow: 1 },
  tab: { width: 60, height: 5, marginLeft: 22, borderTopLeftRadius: 5, borderTopRightRadius: 5 },
  card: { flexGrow: 1, gap: 10, padding: 12 },
  spaced: { gap: 10 },
  trainer: { width: 47, height: 47, borderRadius: 24 },
  when: { flexWrap: 'wrap', gap: 6, padding: 8, borderRadius: 14 },
  dimmed: { opacity: 0.4 },
});

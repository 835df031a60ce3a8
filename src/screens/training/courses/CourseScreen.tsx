import { useQuery } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { Imageurl } from '@/components/ui/Imageurl';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { failureOf } from '@/graphql/failure';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { MYCOURSES } from '../documents';
import { look } from '../look';
import { PICTURES } from '../progress';
import { Banner } from './Banner';
import { CourseCards } from './CourseCards';
import { TestContent } from './TestContent';
import { Topics } from './Topics';
import { TrainingWidget } from './TrainingWidget';
import { useOpenCourse } from './useOpenCourse';

const star = { width: 28, height: 28 };

/** The training home: courses, the test, live trainings and topics. */
export default function CourseScreen() {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const { data, previousData, error, refetch } = useQuery(MYCOURSES, { context: { silent: true } });
  const [openCourse, opening] = useOpenCourse(refetch);
  const courses = data?.MyCourses ?? previousData?.MyCourses ?? [];

  const isCourseCompleted =
    courses.length > 0 &&
    courses.every(({ NoOfMins, CompletedMins }) => NoOfMins && NoOfMins === CompletedMins);

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.primary }]}>
      <ScreenHeader Color="transparent" onPress={() => nav.reset('CommonDashboard')} />
      {(data ?? error) ? (
        <ScrollView contentContainerStyle={look.grow}>
          <Banner picture="coursebg.png">
            <Imageurl path={PICTURES} name="star.png" style={star} />
            <Text role="heading" style={[Fonts.small, Fonts.fw500, Fonts.white]}>
              {`${t('Learn to Sell')}\n`}
              <Text style={[Fonts.lregular, Fonts.bold]}>{t('Start to Earn')}</Text>
            </Text>
          </Banner>
          <View style={look.panel}>
            {!courses.length && failureOf(error) && <LoadError block onRetry={refetch} />}
            <CourseCards courses={courses} onPress={openCourse} />
            <TestContent isCourseCompleted={isCourseCompleted} />
            <TrainingWidget courses={courses} onPress={openCourse} />
            <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue, look.inset]}>
              {t('Popular Topics')}
            </Text>
            <Topics />
          </View>
        </ScrollView>
      ) : (
        <ActivityInd />
      )}
      {opening && <ActivityInd />}
    </View>
  );
}

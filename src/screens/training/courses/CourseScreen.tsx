import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Loaded } from '@/components/ui/Loaded';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { MYCOURSES } from '../documents';
import { layout } from '../layout';
import { PICTURES } from '../progress';
import { Academy } from './Academy';
import { CourseCards } from './CourseCards';
import { TestContent } from './TestContent';
import { Topics } from './Topics';
import { TrainingWidget } from './TrainingWidget';
import { useOpenCourse } from './useOpenCourse';

const star = { width: 28, height: 28 };

/** The training home: courses, the test, live trainings and topics. */
export default function CourseScreen() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const read = useRead(MYCOURSES, undefined, { silent: true });
  const [openCourse, opening] = useOpenCourse(read.reload);
  const courses = read.rows;

  const isCourseCompleted =
    courses.length > 0 &&
    courses.every(({ NoOfMins, CompletedMins }) => NoOfMins && NoOfMins === CompletedMins);

  return (
    <Academy
      // Without its courses the rest of the page stays.
      read={read.state === 'failed' ? { ...read, state: 'content' } : read}
      onBack={() => nav.reset('CommonDashboard')}
      picture="coursebg.png"
      head={
        <>
          <Imageurl path={PICTURES} name="star.png" style={star} />
          <Text role="heading" style={[Fonts.small, Fonts.fw500, Fonts.white]}>
            {`${t('Learn to Sell')}\n`}
            <Text style={[Fonts.lregular, Fonts.bold]}>{t('Start to Earn')}</Text>
          </Text>
        </>
      }
      opening={opening}
    >
      <Loaded block read={read}>
        <CourseCards courses={courses} onPress={openCourse} />
      </Loaded>
      <TestContent isCourseCompleted={isCourseCompleted} />
      <TrainingWidget courses={courses} onPress={openCourse} />
      <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue, layout.inset]}>
        {t('Popular Topics')}
      </Text>
      <Topics />
    </Academy>
  );
}

import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { MYCOURSES } from '../documents';
import { LiveTrainings } from '../live/LiveTrainings';
import { look } from '../look';
import { PICTURES } from '../progress';
import { CourseCards } from './CourseCards';
import { CourseFilter } from './CourseFilter';
import { useOpenCourse } from './useOpenCourse';

const tabs = { Training: 'Training', Course: 'Course' };

/** The training home in small. Both tabs are built at once, so that a change fetches nothing. */
export function TrainingWidget() {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const nav = useNav();
  const [tab, setTab] = useState<keyof typeof tabs>('Training');
  const { data, refetch } = useQuery(MYCOURSES);
  const openCourse = useOpenCourse(refetch);

  return (
    <View style={styles.widget}>
      <View style={[Layout.rowHCenter, look.inset]}>
        <View style={Layout.fill}>
          <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue]}>
            {t('Learn to Sell')}
          </Text>
          <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t('Grow your Business')}</Text>
        </View>
        <Imageurl path={PICTURES} name="star.png" />
      </View>
      <CourseFilter filters={tabs} activeFilter={tab} setFilter={setTab} />
      <View style={tab !== 'Training' && styles.hidden}>
        <LiveTrainings />
      </View>
      <View style={tab !== 'Course' && styles.hidden}>
        <CourseCards courses={data?.MyCourses ?? []} onPress={openCourse} />
        <Press role="link" label={t('View More Courses')} onPress={() => nav.navigate('Courses')}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.link, Fonts.center]}>{t('View More Courses')}</Text>
        </Press>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ widget: { gap: 12, marginTop: 12 }, hidden: { display: 'none' } });

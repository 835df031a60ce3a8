import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LayoutAnimation, ScrollView, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { failureOf } from '@/graphql/failure';
import { useTheme } from '@/theme';

import { MYCOURSEATTEMPTS } from '../documents';
import { look } from '../look';
import { isUnder, type Filter } from '../progress';
import { Banner } from './Banner';
import { CourseCard } from './CourseCards';
import { CourseFilter } from './CourseFilter';
import { useOpenCourse } from './useOpenCourse';

const filters: Record<Filter, string> = {
  All: 'All Course',
  Latest: 'Latest',
  'In progress': 'In progress',
  Completed: 'Completed',
};

/** Every course, by how far the user has come in it. */
export default function CourseList() {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [filter, setFilter] = useState<Filter>('All');
  const { data, previousData, error, refetch } = useQuery(MYCOURSEATTEMPTS, {
    variables: { Filters: { Sort: [{ Field: 'OrderNo', Order: 'asc' }] } },
    context: { silent: true },
  });
  const [openCourse, opening] = useOpenCourse(refetch);
  const all = (data?.MyCourseAttempts ?? previousData?.MyCourseAttempts)?.Courses;

  const choose = (chosen: Filter) => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.spring);
    setFilter(chosen);
  };

  if (!all && failureOf(error))
    return <LoadError message="Internet connection is required!" onRetry={refetch} />;
  const courses = all?.filter((course) => isUnder(filter, course)) ?? [];
  const none =
    filter === 'Latest' ? t('Coming Soon...') : t('You have no courses {{filter}}.', { filter: t(filter) });
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.primary }]}>
      <ScreenHeader Color="transparent" />
      {(data ?? error) ? (
        <ScrollView contentContainerStyle={look.grow}>
          <Banner picture="course.png">
            <Text role="heading" style={[Fonts.regular, Fonts.bold, Fonts.white]}>
              {t('Posp Academy')}
            </Text>
            <Text style={[Fonts.ltiny, Fonts.white]}>{t('Explore Financial Products @Quilmora')}</Text>
          </Banner>
          <View style={look.panel}>
            <CourseFilter filters={filters} activeFilter={filter} setFilter={choose} />
            {courses.map((course) => (
              <CourseCard key={course.Id} asRow course={course} onPress={openCourse} style={look.inset} />
            ))}
            {courses.length === 0 && <EmptyState message={none} />}
          </View>
        </ScrollView>
      ) : (
        <ActivityInd />
      )}
      {opening && <ActivityInd />}
    </View>
  );
}

import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LayoutAnimation, Text } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { MYCOURSEATTEMPTS } from '../documents';
import { layout } from '../layout';
import { isUnder, type Filter } from '../progress';
import { Academy } from './Academy';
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
  const { Fonts } = useTheme();
  const [filter, setFilter] = useState<Filter>('All');
  const read = useRead(
    MYCOURSEATTEMPTS,
    { Filters: { Sort: [{ Field: 'OrderNo', Order: 'asc' }] } },
    { silent: true },
  );
  const [openCourse, opening] = useOpenCourse(read.reload);

  const choose = (chosen: Filter) => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.spring);
    setFilter(chosen);
  };

  const courses = read.rows.filter((course) => isUnder(filter, course));
  const none =
    filter === 'Latest' ? t('Coming Soon...') : t('You have no courses {{filter}}.', { filter: t(filter) });
  return (
    <Academy
      read={read}
      failed="Internet connection is required!"
      picture="course.png"
      head={
        <>
          <Text role="heading" style={[Fonts.regular, Fonts.bold, Fonts.white]}>
            {t('Posp Academy')}
          </Text>
          <Text style={[Fonts.ltiny, Fonts.white]}>{t('Explore Financial Products @{{brand}}')}</Text>
        </>
      }
      opening={opening}
    >
      <CourseFilter filters={filters} activeFilter={filter} setFilter={choose} />
      {courses.map((course) => (
        <CourseCard key={course.Id} asRow course={course} onPress={openCourse} style={layout.inset} />
      ))}
      {courses.length === 0 && <EmptyState message={none} />}
    </Academy>
  );
}

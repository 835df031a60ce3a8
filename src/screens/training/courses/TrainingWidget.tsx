import { useState, type ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { layout } from '../layout';
import { LiveTrainings } from '../live/LiveTrainings';
import { PICTURES } from '../progress';
import { CourseCards } from './CourseCards';
import { CourseFilter } from './CourseFilter';

const tabs = { Training: 'Training', Course: 'Course' };

/** Live trainings and courses under two tabs. Both tabs are built at once, so that a change fetches nothing. */
export function TrainingWidget(cards: ComponentProps<typeof CourseCards>) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const nav = useNav();
  const [tab, setTab] = useState<keyof typeof tabs>('Training');

  return (
    <View style={styles.widget}>
      <View style={[Layout.rowHCenter, layout.inset]}>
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
        <CourseCards {...cards} />
        <Press role="link" label={t('View More Courses')} onPress={() => nav.navigate('Courses')}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.link, Fonts.center]}>{t('View More Courses')}</Text>
        </Press>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ widget: { gap: 12, marginTop: 4 }, hidden: { display: 'none' } });

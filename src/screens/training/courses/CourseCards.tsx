import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View, type ViewStyle } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Fact } from '@/components/ui/Fact';
import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { secondsToString } from '@/utils/format';
import { useMe } from '@/utils/me';

import type { CourseRow } from '../documents';
import { layout } from '../layout';
import { coursePicture, isLocked, secondsToMin } from '../progress';

type Open = (id: string) => unknown;

/** The courses side by side; a single one takes the whole width. */
export function CourseCards({ courses, onPress }: { courses: readonly CourseRow[]; onPress: Open }) {
  const { width } = useWindowDimensions();
  const style = courses.length > 1 ? { width: width * 0.83 } : layout.inset;
  const cards = courses.map((course) => <CourseCard key={course.Id} {...{ course, onPress, style }} />);
  if (courses.length < 2) return cards;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={layout.strip}
    >
      {cards}
    </ScrollView>
  );
}

type CardProps = {
  course: CourseRow;
  onPress: Open;
  /** The form of the course list: the picture at the left. */
  asRow?: boolean;
  style?: ViewStyle;
};

export function CourseCard({ course: { Id, Name, NoOfMins }, onPress, asRow, style }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const locked = isLocked(Name, useMe());
  const { minute, seconds } = secondsToMin(NoOfMins ?? 0);
  let length = '';
  if (asRow) length = secondsToString(NoOfMins ?? 0).replace(/[a-z]+/g, (unit) => t(unit));
  else if (minute || seconds) length = minute ? `${minute} ${t('mins')}` : `${seconds} ${t('secs')}`;

  return (
    <Press
      label={Name ?? t('Course')}
      disabled={locked}
      onPress={() => onPress(Id)}
      style={[cardStyle, styles.card, asRow && styles.row, style]}
    >
      <Image
        source={coursePicture(Id)}
        contentFit="cover"
        style={[layout.awaited, asRow ? styles.thumb : styles.cover]}
      />
      <View style={[styles.words, asRow && styles.beside]}>
        <Text style={[asRow ? Fonts.ssmall : Fonts.small, Fonts.fw600, Fonts.textblue]}>{Name}</Text>
        <View style={styles.facts}>
          {length ? <Fact icon="time-outline" text={length} /> : null}
          <Fact icon="language-outline" text={t('English')} />
          {!asRow && <Fact icon="library-outline" text={t('5 Modules')} />}
          <Fact icon="star" color={Colors.rating} text={`3.4 ${t('Rating')}`} />
        </View>
      </View>
      {locked && (
        <View style={[styles.lock, { backgroundColor: Colors.textGray800 }]}>
          <Ionicons name="lock-closed" size={14} color={Colors.white} />
        </View>
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  card: { justifyContent: 'flex-start', gap: 0, padding: 6 },
  row: { flexDirection: 'row', alignItems: 'center' },
  cover: { height: 140, borderRadius: 13 },
  thumb: { width: 104, minHeight: 88, alignSelf: 'stretch', borderRadius: 13 },
  words: { gap: 6, padding: 10 },
  beside: { flex: 1 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, rowGap: 4 },
  lock: { position: 'absolute', top: 14, left: 14, padding: 7, borderRadius: 16 },
});

import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Avatar } from '@/components/ui/Avatar';
import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Fact } from '@/components/ui/Fact';
import { Page } from '@/components/ui/Page';
import { PagedList } from '@/components/ui/PagedList';
import { usePagedList } from '@/hooks/usePagedList';
import { isKnown, readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { initialsOf } from '@/utils/avatar';
import { getMomentDate } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { Bubble } from './Bubble';
import { MEETING_ATTENDANCES, type Attendee } from './documents';
import { TIME } from './moments';

const avatarColors = ['#5B9BD5', '#9B7ED6', '#4FB88A', '#E07B54', '#4BACC6'];
const renderItem = ({ item, index }: { item: Attendee; index: number }) => (
  <AttendeeRow attendee={item} place={index} />
);

/** Who attended one meeting, and when. */
export default function MeetingAttendance({ route }: ScreenProps<'MeetingAttendance'>) {
  const { meetingId, title } = route.params;
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const list = usePagedList(MEETING_ATTENDANCES, {
    filters: { Conditions: [`MeetingId,=,${meetingId}`] },
    keys: ['Mobile', 'AttendedAt'],
    pagedBy: 'filters',
    pageSize: 50,
    ready: Boolean(meetingId),
  });
  const read = readingOf({ ...list, loading: list.loading && Boolean(meetingId) });

  return (
    <Page
      fixed
      title={title || 'Attendance'}
      header={{ home: false }}
      top={
        isKnown(read) && (
          <Text style={[Fonts.ltiny, Fonts.textnumber, Fonts.center, styles.total]}>
            {`${list.count} ${t(list.count === 1 ? 'attendee' : 'attendees')}`}
          </Text>
        )
      }
      read={read}
      empty={
        <EmptyState
          icon="people-outline"
          message={t('No attendees yet.')}
          des={t('Share the QR code for people to scan.')}
        />
      }
    >
      <PagedList
        list={list}
        onEndReachedThreshold={0.3}
        renderItem={renderItem}
        contentContainerStyle={styles.list}
      />
    </Page>
  );
}

function AttendeeRow({ attendee, place }: { attendee: Attendee; place: number }) {
  const { Colors, Fonts, Layout } = useTheme();
  const { FullName, PosId, Mobile, Role, AttendedAt } = attendee;
  return (
    <Card style={styles.card}>
      <Avatar
        letters={initialsOf(FullName ?? '')}
        ground={avatarColors[place % avatarColors.length]}
        size={42}
      />
      <View style={Layout.fill}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {FullName || '—'}
        </Text>
        <View style={styles.details}>
          <Fact icon="card-outline" text={PosId} />
          <Fact icon="call-outline" text={Mobile} />
          <Fact icon="person-outline" text={Role} />
        </View>
      </View>
      <Bubble>
        <Ionicons name="time-outline" size={14} color={Colors.textLink} />
        <Text style={[Fonts.microB, Fonts.textnumber, Fonts.center]}>
          {getMomentDate(AttendedAt, `DD MMM\n${TIME}`) ?? '-'}
        </Text>
      </Bubble>
    </Card>
  );
}

const styles = StyleSheet.create({
  total: { paddingTop: 10 },
  list: { padding: 16 },
  card: { flexDirection: 'row', alignItems: 'center', marginBottom: 10 },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
});

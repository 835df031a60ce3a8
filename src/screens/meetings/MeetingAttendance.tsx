import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { List } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { LoadError } from '@/components/ui/LoadError';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import { initialsOf } from '@/utils/avatar';
import { getMomentDate } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { MEETING_ATTENDANCES, type Attendee } from './documents';
import { TIME } from './moments';
import { Detail, look, MeetingBar, Notice } from './parts';

const avatarColors = ['#5B9BD5', '#9B7ED6', '#4FB88A', '#E07B54', '#4BACC6'];
const renderItem = ({ item, index }: { item: Attendee; index: number }) => (
  <AttendeeRow attendee={item} place={index} />
);

/** Who attended one meeting, and when. */
export default function MeetingAttendance({ route }: ScreenProps<'MeetingAttendance'>) {
  const { meetingId, title } = route.params;
  const { t } = useTranslation();
  const list = usePagedList(MEETING_ATTENDANCES, {
    filters: { Conditions: [`MeetingId,=,${meetingId}`] },
    keys: ['Mobile', 'AttendedAt'],
    pagedBy: 'filters',
    pageSize: 50,
    ready: Boolean(meetingId),
  });
  const isLoading = list.loading && Boolean(meetingId);
  const hasFailed = Boolean(list.error) && !list.rows.length;
  const total = `${list.count} ${t(list.count === 1 ? 'attendee' : 'attendees')}`;

  return (
    <View style={look.screen}>
      <MeetingBar title={title || t('Attendance')} subtitle={isLoading || hasFailed ? undefined : total} />
      {isLoading ? (
        <ActivityInd />
      ) : hasFailed ? (
        <LoadError onRetry={list.retry} />
      ) : (
        <List
          {...list.listProps}
          onEndReachedThreshold={0.3}
          renderItem={renderItem}
          contentContainerStyle={look.list}
          ListFooterComponent={<ListFoot list={list} />}
          ListEmptyComponent={
            <Notice
              icon="people-outline"
              title={t('No attendees yet.')}
              text={t('Share the QR code for people to scan.')}
            />
          }
        />
      )}
    </View>
  );
}

function AttendeeRow({ attendee, place }: { attendee: Attendee; place: number }) {
  const { Colors, Fonts, Layout } = useTheme();
  const { FullName, PosId, Mobile, Role, AttendedAt } = attendee;
  return (
    <View style={[look.card, look.row]}>
      <View
        style={[Layout.center, styles.avatar, { backgroundColor: avatarColors[place % avatarColors.length] }]}
      >
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.white]}>{initialsOf(FullName ?? '')}</Text>
      </View>
      <View style={Layout.fill}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {FullName || '—'}
        </Text>
        <View style={styles.details}>
          <Detail icon="card-outline" text={PosId} />
          <Detail icon="call-outline" text={Mobile} />
          <Detail icon="person-outline" text={Role} />
        </View>
      </View>
      <View style={look.bubble}>
        <Ionicons name="time-outline" size={14} color={Colors.textLink} />
        <Text style={[Fonts.microB, Fonts.textnumber, Fonts.center]}>
          {getMomentDate(AttendedAt, `DD MMM\n${TIME}`) ?? '-'}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  avatar: { width: 42, height: 42, borderRadius: 21 },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
});

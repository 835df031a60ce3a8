import { useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { PagedList } from '@/components/ui/PagedList';
import { Press } from '@/components/ui/Press';
import { WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useOnReturn } from '@/hooks/useOnReturn';
import { usePagedList } from '@/hooks/usePagedList';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';

import { MEETING_ATTENDANCE_COUNT, MEETINGS, type MeetingRow } from './documents';
import { DAY, TIME } from './moments';
import { Detail, look, MeetingBar, Notice } from './parts';

const renderItem = ({ item }: { item: MeetingRow }) => <MeetingCard meeting={item} />;

/** Every meeting, the newest first. */
export default function MeetingList() {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const nav = useNav();
  const list = usePagedList(MEETINGS, {
    filters: { Sort: [{ Field: 'CreatedAt', Order: 'desc' }] },
    pagedBy: 'filters',
    pageSize: 10,
    fetchPolicy: 'network-only',
  });

  useOnReturn(list.refresh);
  const create = () => nav.navigate('MeetingCreate');

  return (
    <View style={look.screen}>
      <MeetingBar title={t('Meetings')}>
        <Press label={t('Create Meeting')} onPress={create} style={Layout.center}>
          <Ionicons name="add-circle-outline" size={28} color={Colors.white} />
        </Press>
      </MeetingBar>
      <PagedList
        list={list}
        onEndReachedThreshold={0.3}
        renderItem={renderItem}
        contentContainerStyle={look.list}
        ListEmptyComponent={
          <Notice icon="calendar-outline" title={t('No meetings yet')}>
            <WideButton
              text="Create First Meeting"
              color={Colors.primary}
              onClick={create}
              containerStyle={look.action}
            />
          </Notice>
        }
      />
    </View>
  );
}

function MeetingCard({ meeting }: { meeting: MeetingRow }) {
  const { t } = useTranslation();
  const { Colors, Fonts, TouchableColors } = useTheme();
  const nav = useNav();
  const { Id, Title, IsActive, MeetingDate, Location, AttendeeCount } = meeting;
  const state = t(IsActive ? 'Active' : 'Closed');
  const badge = IsActive
    ? { color: Colors.gain, backgroundColor: TouchableColors.c11.c }
    : { color: Colors.textGray400, backgroundColor: Colors.lightgrey };
  return (
    <Press
      label={`${Title ?? ''}, ${state}`}
      onPress={() => nav.navigate('MeetingAttendance', { meetingId: Id, title: Title ?? undefined })}
      style={[look.card, look.row]}
    >
      <View style={styles.words}>
        <Text style={[Fonts.microB, Fonts.fw600, styles.badge, badge]}>{state}</Text>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {Title}
        </Text>
        <Detail icon="calendar-outline" text={getMomentDate(MeetingDate, `${DAY}, ${TIME}`)} />
        <Detail icon="location-outline" text={Location} />
      </View>
      {/* Counted again when the list brings another number. */}
      <Attended key={`${Id} ${AttendeeCount}`} meeting={meeting} />
      <Ionicons name="chevron-forward" size={18} color={Colors.shadowlightblue} />
    </Press>
  );
}

function Attended({ meeting: { Id, AttendeeCount } }: { meeting: MeetingRow }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { data } = useQuery(MEETING_ATTENDANCE_COUNT, {
    variables: { filters: { Conditions: [`MeetingId,=,${Id}`], Pagination: { Skip: 0, Count: 0 } } },
    fetchPolicy: 'no-cache',
    context: { silent: true },
  });
  return (
    <View style={look.bubble}>
      <Text style={[Fonts.regular, Fonts.bold, Fonts.link]}>
        {data?.MeetingAttendances?.Count ?? AttendeeCount ?? 0}
      </Text>
      <Text style={[Fonts.microB, Fonts.textnumber]}>{t('attended')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  words: { flex: 1, gap: 3 },
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 9,
    overflow: 'hidden',
  },
});

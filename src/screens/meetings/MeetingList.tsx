import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Fact } from '@/components/ui/Fact';
import { Page } from '@/components/ui/Page';
import { PagedList } from '@/components/ui/PagedList';
import { Pill } from '@/components/ui/Pill';
import { WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useOnReturn } from '@/hooks/useOnReturn';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf, useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';

import { Bubble } from './Bubble';
import { MEETING_ATTENDANCE_COUNT, MEETINGS, type MeetingRow } from './documents';
import { DAY, TIME } from './moments';

const renderItem = ({ item }: { item: MeetingRow }) => <MeetingCard meeting={item} />;

/** Every meeting, the newest first. */
export default function MeetingList() {
  const { t } = useTranslation();
  const { Colors } = useTheme();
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
    <Page
      fixed
      title="Meetings"
      header={{
        home: false,
        iconName: 'add-circle-outline',
        menuLabel: t('Create Meeting'),
        menuPress: create,
      }}
      read={readingOf(list)}
      empty={
        <EmptyState icon="calendar-outline" message={t('No meetings yet')}>
          <WideButton text="Create First Meeting" color={Colors.primary} onClick={create} />
        </EmptyState>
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

function MeetingCard({ meeting }: { meeting: MeetingRow }) {
  const { t } = useTranslation();
  const { Colors, Fonts, TouchableColors } = useTheme();
  const nav = useNav();
  const { Id, Title, IsActive, MeetingDate, Location, AttendeeCount } = meeting;
  const state = t(IsActive ? 'Active' : 'Closed');
  const tone = IsActive
    ? { ink: Colors.gain, ground: TouchableColors.c11.c }
    : { ink: Colors.textGray400, ground: Colors.lightgrey };
  return (
    <Card
      label={`${Title ?? ''}, ${state}`}
      onPress={() => nav.navigate('MeetingAttendance', { meetingId: Id, title: Title ?? undefined })}
      style={styles.card}
    >
      <View style={styles.words}>
        <Pill text={state} {...tone} />
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {Title}
        </Text>
        <Fact icon="calendar-outline" text={getMomentDate(MeetingDate, `${DAY}, ${TIME}`)} />
        <Fact icon="location-outline" text={Location} />
      </View>
      {/* Counted again when the list brings another number. */}
      <Attended key={`${Id} ${AttendeeCount}`} meeting={meeting} />
      <Ionicons name="chevron-forward" size={18} color={Colors.shadowlightblue} />
    </Card>
  );
}

function Attended({ meeting: { Id, AttendeeCount } }: { meeting: MeetingRow }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { data } = useRead(
    MEETING_ATTENDANCE_COUNT,
    { filters: { Conditions: [`MeetingId,=,${Id}`], Pagination: { Skip: 0, Count: 0 } } },
    { fetchPolicy: 'no-cache', silent: true },
  );
  return (
    <Bubble>
      <Text style={[Fonts.regular, Fonts.bold, Fonts.link]}>
        {data?.MeetingAttendances?.Count ?? AttendeeCount ?? 0}
      </Text>
      <Text style={[Fonts.microB, Fonts.textnumber]}>{t('attended')}</Text>
    </Bubble>
  );
}

const styles = StyleSheet.create({
  list: { padding: 16 },
  card: { flexDirection: 'row', alignItems: 'center', marginBottom: 10 },
  words: { flex: 1, gap: 3, alignItems: 'flex-start' },
});

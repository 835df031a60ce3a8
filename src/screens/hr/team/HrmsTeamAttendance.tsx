import { memo, useCallback, useDeferredValue, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { List, type ListRenderItem } from '@/components/ui/List';
import { Loaded } from '@/components/ui/Loaded';
import { SmallButton } from '@/components/ui/SmallButton';
import { useOpened } from '@/entries/useOpened';
import { useStayOffline } from '@/entries/useStayOffline';
import { isKnown, together, useRead, type Reading } from '@/hooks/useRead';
import { useRefresh } from '@/hooks/useRefresh';
import { palette } from '@/theme/palette';
import { writeDay } from '@/utils/dates';
import { useMe } from '@/utils/me';

import { isApproved } from '../days';
import type { LeaveRequest } from '../documents';
import { MonthBar } from '../MonthGrid';
import { Page, useBanner } from '../Page';
import { RequestCard } from '../RequestCard';
import { numbersOf } from '../time';
import { accents, leaveLabel, tones } from '../tones';
import { useMonth, useToday } from '../useToday';
import { Counters, Heading, layout } from '../words';
import { ApproveRejectModal } from './ApproveRejectModal';
import { MY_TEAM_DAY_ATTENDANCES, MY_TEAM_MONTH_ATTENDANCES } from './documents';
import { EditAttendanceModal, type EditTarget } from './EditAttendanceModal';
import { TreeLine, type TreePage } from './HierarchyNode';
import { treeChip } from './status';
import { usePendingLeave } from './useApprovals';
import { useTree, type Line } from './useTree';

const known = <Value,>(reading: Reading, value: Value) => (isKnown(reading) ? value : undefined);

const isTarget = (opened: LeaveRequest | EditTarget): opened is EditTarget => 'dateStr' in opened;

/** The people below a manager: their day, their month, and their requests. */
export default function HrmsTeamAttendance() {
  const { t } = useTranslation();
  const me = useMe();
  const [banner, announce] = useBanner();
  const today = useToday();
  const [month, setMonth] = useMonth(today);
  const [moved, setMoved] = useState<Record<string, string>>({});
  const [selected, select] = useState<string>();
  const { opened, open, close } = useOpened<LeaveRequest | EditTarget>();
  // A sheet keeps its target while it slides out.
  const [shown, setShown] = useState(opened);
  if (opened && opened !== shown) setShown(opened);

  const tree = useTree(me?.Id);
  // The teams and the calendar that were opened stay when the network goes.
  useStayOffline(Boolean(tree.top), 'view');
  const skip = !me?.Id;
  const day = useRead(MY_TEAM_DAY_ATTENDANCES, { Date: today }, { skip, fetchPolicy: 'network-only' });
  const counts = useRead(MY_TEAM_MONTH_ATTENDANCES, numbersOf(month), { skip });
  const pending = usePendingLeave();
  const figures = together(day, pending.reading, counts);
  // The requests stand above the team, and would push it away under the finger.
  const waits = pending.reading.state === 'loading';

  const reload = () => Promise.all([figures.reload(), tree.reading.reload()]);
  const { refreshing, refresh } = useRefresh(reload);
  function changeMonth(next: string) {
    setMonth(next);
    setMoved({});
  }
  function done(message: string, time?: number) {
    close();
    announce(message, time);
  }
  // Each opening begins anew.
  const review = useCallback((request: LeaveRequest) => open({ ...request }), [open]);

  // The new month stands in its bar before the counts of everybody are drawn.
  const monthCounts = useDeferredValue(counts.answer);
  const isDayKnown = isKnown(day);
  const { toggle } = tree;
  const page = useMemo<TreePage>(
    () => ({
      today,
      counts: monthCounts,
      chipOf: (empId) => (isDayKnown ? treeChip(day.answer, empId, today) : undefined),
      select,
      toggle,
      edit: open,
    }),
    [today, monthCounts, isDayKnown, day.answer, toggle, open],
  );
  const { levels } = tree;
  const calendar = useMemo(
    () =>
      selected === undefined
        ? undefined
        : {
            month: moved[selected] ?? month,
            onMonth: (to: string) => setMoved((all) => ({ ...all, [selected]: to })),
          },
    [selected, moved, month],
  );
  const renderItem: ListRenderItem<Line> = useCallback(
    ({ item: { depth, person } }) => (
      <TreeLine
        depth={depth}
        person={person}
        level={levels[person?.UserId ?? '']}
        calendar={person && selected === (person.UserId ?? '') ? calendar : undefined}
        page={page}
      />
    ),
    [levels, selected, calendar, page],
  );

  const sheet = {
    visible: opened === shown,
    onClose: close,
    onClosed() {
      close();
      setShown(undefined);
    },
  };
  const sheets =
    shown &&
    (isTarget(shown) ? (
      <EditAttendanceModal
        key={`${shown.empId} ${shown.dateStr}`}
        {...sheet}
        payload={shown}
        onDone={(message) => done(message, 4000)}
      />
    ) : (
      <ApproveRejectModal
        key={shown.Id}
        {...sheet}
        visible={sheet.visible && pending.rows.some(({ Id }) => Id === shown.Id)}
        request={shown}
        pending={pending}
        onDone={done}
      />
    ));
  const onLeave = day.answer?.LeaveRequests?.filter((request) => isApproved(request)) ?? [];

  const head = (
    <View style={[layout.page, styles.head]}>
      <Counters
        items={[
          { label: 'Total', value: tree.top?.length, color: accents.blue },
          { label: 'Present', value: known(day, day.answer?.Attendances?.length ?? 0), color: accents.green },
          { label: 'On Leave', value: known(day, onLeave.length), color: accents.amber },
          { label: 'Pending', value: known(pending.reading, pending.rows.length), color: accents.red },
        ]}
      />
      <MonthBar month={month} onChange={changeMonth} />
      {figures.state === 'failed' && tree.reading.state !== 'failed' && <Loaded block read={figures} />}
      <PendingRequests rows={pending.rows} review={review} />
      <Heading title={t('Team — Today')} />
      <Loaded block read={{ state: waits ? 'loading' : tree.reading.state, reload }}>
        {!tree.top?.length && <EmptyState message={t('No team members found')} />}
      </Loaded>
    </View>
  );

  return (
    <Page fixed title="Team Attendance" banner={banner} sheets={sheets}>
      <List
        data={waits ? [] : tree.lines}
        keyExtractor={({ key }) => key}
        renderItem={renderItem}
        ListHeaderComponent={head}
        maintainVisibleContentPosition={{ disabled: true }}
        refreshing={refreshing}
        onRefresh={refresh}
        contentContainerStyle={styles.list}
      />
    </Page>
  );
}

type PendingProps = { rows: LeaveRequest[]; review: (request: LeaveRequest) => void };

const PendingRequests = memo(function PendingRequests({ rows, review }: PendingProps) {
  const { t } = useTranslation();
  if (!rows.length) return null;
  return (
    <>
      <Heading title={`${t('Pending Approvals')} (${rows.length})`} />
      {rows.map((request) => (
        <RequestCard
          key={request.Id}
          title={request.EmployeeName || request.EmployeeCode}
          lines={[`${t(leaveLabel(request.Type))} • ${writeDay(request.Date)}`]}
          reason={request.Reason}
          reasonLines={1}
          style={styles.pending}
          side={<SmallButton text="Review" color={accents.amber} onPress={() => review(request)} />}
        />
      ))}
    </>
  );
});

const styles = StyleSheet.create({
  head: { paddingBottom: 6 },
  list: { paddingBottom: 34 },
  pending: { borderWidth: 1, borderColor: tones.pending.ring, backgroundColor: palette.amber50 },
});

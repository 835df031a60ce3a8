import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Loaded } from '@/components/ui/Loaded';
import { together } from '@/hooks/useRead';
import { BelowFold } from '@/components/ui/BelowFold';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import { joined } from '@/utils/string';

import { byDay, countDays, punchesOf, statusOf, type Day } from '../days';
import type { LeaveBalance } from '../documents';
import { ProfileImage } from '../StaffAvatar';
import { Page, useBanner } from '../Page';
import { Counters, Heading, layout, Words } from '../words';
import { Approvals } from '../team/Approvals';
import { RejectDialog } from '../team/RejectDialog';
import { TeamToday, useTeamToday } from '../team/TeamToday';
import { useApprovals } from '../team/useApprovals';
import { monthOfDay, monthTitle, spokenDay } from '../time';
import { accents, blueGradient } from '../tones';
import { useToday } from '../useToday';
import { ApplyLeaveModal } from './ApplyLeaveModal';
import { availableOf, BalanceBar } from './Balance';
import { DayActions, type OwnSheet } from './DayActions';
import { MarkAttendanceModal } from './MarkAttendanceModal';
import { OwnCalendar } from './OwnCalendar';
import { OwnRequests } from './OwnRequests';
import { useMyMonth } from './useMyMonth';

/** The employee's day and month; for a manager also the team's day and what waits for a decision. */
export default function HrmsMyDashboard() {
  const { t } = useTranslation();
  const me = useMe();
  const [banner, announce] = useBanner();
  const [sheet, setSheet] = useState<OwnSheet>();
  const today = useToday(refresh);
  const month = monthOfDay(today);
  const mine = useMyMonth(month);
  const team = useTeamToday(today);
  const approvals = useApprovals((message) => {
    announce(message);
    void team.reading.reload();
  });
  useOnReturn(refresh);

  const day = mine.dayAt(today);
  const isFree = day.entry?.IsWorkingDay === false || Boolean(day.entry?.HolidayName);
  const counts = mine.daysKnown ? countDays([...byDay(mine.entries).keys()], mine.dayAt, today) : undefined;
  // The answers come one by one: the lower half waits for them, or each would draw it again.
  const [answered, setAnswered] = useState(false);
  if (!answered && together(mine.days, mine.balances, approvals.reading).state !== 'loading')
    setAnswered(true);

  function refresh(): Promise<unknown> {
    return Promise.all([mine.reload(), approvals.reading.reload(), team.reading.reload()]);
  }

  const closing = {
    onClose: () => setSheet(undefined),
    onFailure: mine.reload,
    onSuccess(message: string) {
      setSheet(undefined);
      announce(message);
      void refresh();
    },
  };

  const sheets = (
    <>
      <RejectDialog approvals={approvals} />
      <MarkAttendanceModal {...closing} visible={sheet === 'punch'} todayAttendance={day.attendance} />
      <ApplyLeaveModal
        {...closing}
        version="dashboard"
        visible={sheet === 'leave'}
        allowWfh={Boolean(me?.Employee?.AllowWfh)}
        leaveBalances={mine.balances.answer}
      />
    </>
  );

  return (
    <Page title="My Dashboard" banner={banner} onRefresh={refresh} sheets={sheets}>
      <Greeting today={today} day={mine.daysKnown ? day : undefined} />
      {!isFree && <DayActions attendance={day.attendance} known={mine.punchesKnown} open={setSheet} />}
      <Counters
        items={[
          { label: 'Present', value: counts?.present, color: accents.green, icon: 'checkmark-circle' },
          { label: 'Absent', value: counts?.absent, color: accents.red, icon: 'close-circle' },
          { label: 'Leaves', value: counts?.leaves, color: accents.amber, icon: 'calendar' },
        ]}
      />
      <Card>
        <Heading title={monthTitle(month, t)}>
          {mine.punchesKnown && <Words>{`${mine.attendances.length} ${t('days present')}`}</Words>}
        </Heading>
        <OwnCalendar version="dashboard" month={month} today={today} mine={mine} />
      </Card>
      {answered && (
        <BelowFold>
          <TeamToday team={team} />
          {mine.balances.state === 'failed' && mine.daysKnown && <Loaded block read={mine.balances} />}
          <Balances balances={mine.balances.answer ?? []} />
          <OwnRequests
            title="Leave / WFH Requests"
            question="Cancel this leave request?"
            requests={mine.requests.slice(0, 5)}
            reload={refresh}
          />
          <Approvals approvals={approvals} />
        </BelowFold>
      )}
    </Page>
  );
}

function Greeting({ today, day }: { today: string; day?: Day }) {
  const { t } = useTranslation();
  const { white } = useTheme().Colors;
  const me = useMe();
  const status = day && statusOf(day);
  const { checkIn, checkOut } = punchesOf(day?.attendance);
  return (
    <LinearGradient colors={blueGradient} style={layout.hero}>
      <View style={layout.row}>
        <ProfileImage user={me} size={60} />
        <View style={layout.fill}>
          <Words color={white}>{t('Welcome back')}</Words>
          <Words kind="figure" color={white} numberOfLines={1}>
            {me?.FullName || me?.UserName}
          </Words>
          <Words color={white}>{spokenDay(today, t)}</Words>
        </View>
      </View>
      <View style={[layout.wrap, styles.status]}>
        <View style={[layout.dot, status === 'Present' ? styles.green : styles.amber]} />
        <Words
          kind="name"
          color={white}
          style={styles.grow}
        >{`${t('Today')}: ${status ? t(status) : '–'}`}</Words>
        <Words color={white}>
          {checkIn && joined('  ', `${t('In')}: ${checkIn}`, checkOut && `${t('Out')}: ${checkOut}`)}
        </Words>
      </View>
    </LinearGradient>
  );
}

function Balances({ balances }: { balances: readonly LeaveBalance[] }) {
  const { t } = useTranslation();
  if (!balances.length) return null;
  return (
    <>
      <Heading title={t('Leave Balance')} />
      <View style={styles.balances}>
        {balances.map((balance) => (
          <Card key={balance.LeaveType} style={styles.balance}>
            <Words kind="figure" color={accents.blue}>
              {availableOf(balance)}
            </Words>
            <Words kind="name">{balance.LeaveType}</Words>
            <Words>{t('of {{days}} available', { days: balance.Accrued ?? 0 })}</Words>
            <BalanceBar balance={balance} color={accents.blue} />
          </Card>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  status: {
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: 'rgba(8, 31, 69, 0.22)',
  },
  grow: { flexGrow: 1 },
  green: { backgroundColor: '#4ade80' },
  amber: { backgroundColor: '#fbbf24' },
  balances: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  balance: { flexBasis: '40%', flexGrow: 1, gap: 0 },
});

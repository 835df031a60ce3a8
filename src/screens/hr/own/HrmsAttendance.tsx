import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Loaded } from '@/components/ui/Loaded';
import { useOnReturn } from '@/hooks/useOnReturn';
import { writeDay } from '@/utils/dates';

import { punchesOf } from '../days';
import type { Attendance } from '../documents';
import { MonthBar } from '../MonthGrid';
import { Page, useBanner } from '../Page';
import { fmtMinutes, monthOfDay } from '../time';
import { accents } from '../tones';
import { useMonth, useToday } from '../useToday';
import { Heading, layout, Words } from '../words';
import { availableOf } from './Balance';
import { DayActions } from './DayActions';
import { OwnCalendar } from './OwnCalendar';
import { OwnRequests } from './OwnRequests';
import { OwnSheets, useOwnSheet } from './OwnSheets';
import { useMyMonth } from './useMyMonth';

/** The employee's own attendance, a month at a time. */
export default function HrmsAttendance() {
  const { t } = useTranslation();
  const [banner, announce] = useBanner();
  const [sheet, setSheet] = useOwnSheet();
  const today = useToday(reload);
  const [month, setMonth] = useMonth(today);
  const mine = useMyMonth(month);
  useOnReturn(reload);

  const isCurrent = month === monthOfDay(today);
  const { attendance } = mine.dayAt(today);
  const log = [...mine.attendances];
  log.reverse();

  /** Also on a new day: the balances are those of the running fiscal year. */
  function reload() {
    return mine.reload();
  }

  const sheets = (
    <OwnSheets version="monthPage" {...{ sheet, setSheet, mine, attendance }} onSuccess={announce} />
  );

  return (
    <Page title="Attendance" banner={banner} reload={reload} sheets={sheets}>
      <MonthBar month={month} onChange={setMonth} isLast={isCurrent} />
      {isCurrent && mine.isEmployee && (
        <DayActions attendance={attendance} known={mine.punchesKnown} open={setSheet} />
      )}
      {mine.balances.state === 'failed' && mine.daysKnown && <Loaded block read={mine.balances} />}
      {mine.balances.answer?.length ? (
        <View style={layout.wrap}>
          {mine.balances.answer.map((balance) => (
            <Card key={balance.LeaveType} style={styles.balance}>
              <Words kind="figure" color={accents.blue}>
                {availableOf(balance)}
              </Words>
              <Words kind="label">{balance.LeaveType}</Words>
            </Card>
          ))}
        </View>
      ) : null}
      <Card>
        <OwnCalendar version="monthPage" month={month} today={today} mine={mine} />
      </Card>
      {attendance && <TodayCard attendance={attendance} />}
      {log.length > 0 && (
        <Card>
          <Heading title={`${t('Attendance Log')} (${log.length})`} />
          {log.map((row) => (
            <LogRow key={row.Id} attendance={row} />
          ))}
        </Card>
      )}
      <OwnRequests detailed title="Leave Requests" question="Cancel this request?" requests={mine.requests} />
    </Page>
  );
}

const workedOf = ({ WorkHoursMinutes: minutes }: Attendance) =>
  minutes && minutes > 0 ? fmtMinutes(minutes) : '';

function TodayCard({ attendance }: { attendance: Attendance }) {
  const { t } = useTranslation();
  const { checkIn, checkOut } = punchesOf(attendance);
  const worked = workedOf(attendance);
  return (
    <Card>
      <Heading title={t("Today's Attendance")} />
      <Words kind="body">{`${t('Check-in')}: ${checkIn ?? '—'}  ${t('Check-out')}: ${checkOut ?? t('Not punched out')}`}</Words>
      <Words kind="body">{worked && `${t('Work hours')}: ${worked}`}</Words>
    </Card>
  );
}

const LogRow = memo(function LogRow({ attendance }: { attendance: Attendance }) {
  const { t } = useTranslation();
  const { checkIn, checkOut } = punchesOf(attendance);
  const worked = workedOf(attendance);
  return (
    <View style={layout.row}>
      <Ionicons name="checkmark-circle" size={22} color={accents.green} aria-hidden />
      <View style={layout.fill}>
        <Words kind="name">{writeDay(attendance.Date)}</Words>
        <Words>{`${t('In')}: ${checkIn ?? '—'}  •  ${t('Out')}: ${checkOut ?? '—'}`}</Words>
        <Words kind="fine">{worked && `${worked} ${t('worked')}`}</Words>
      </View>
      {attendance.Notes ? (
        <Ionicons
          name="information-circle-outline"
          size={18}
          color={accents.blue}
          accessibilityLabel={t('Notes')}
        />
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  balance: { flexGrow: 1, minWidth: 64, alignItems: 'center', gap: 0, padding: 8 },
});

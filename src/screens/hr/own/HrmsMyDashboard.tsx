import { LinearGradient } from 'expo-linear-gradient';
import { useRef, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { useHeadStart } from '@/hooks/useHeadStart';
import { useOnReturn } from '@/hooks/useOnReturn';
import { together } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import { joined } from '@/utils/string';

import { byDay, countDays, punchesOf, statusOf, type Day } from '../days';
import { Page, useBanner } from '../Page';
import { ProfileImage } from '../StaffAvatar';
import { monthOfDay, monthTitle, spokenDay } from '../time';
import { accents, blueGradient } from '../tones';
import { useToday } from '../useToday';
import { Counters, Heading, layout, Words } from '../words';
import { BelowCalendar } from './BelowCalendar';
import { DayActions } from './DayActions';
import { OwnCalendar } from './OwnCalendar';
import { OwnSheets, useOwnSheet } from './OwnSheets';
import { useMyMonth } from './useMyMonth';

/** The employee's day and month; for a manager also the team's day and what waits for a decision. */
export default function HrmsMyDashboard() {
  const { t } = useTranslation();
  const [banner, announce] = useBanner();
  const [sheet, setSheet] = useOwnSheet();
  const today = useToday(reload);
  const month = monthOfDay(today);
  const mine = useMyMonth(month);
  const below = useRef<() => Promise<unknown>>(null);
  useOnReturn(reload);

  const day = mine.dayAt(today);
  const isFree = day.entry?.IsWorkingDay === false || Boolean(day.entry?.HolidayName);
  const counts = mine.daysKnown ? countDays([...byDay(mine.entries).keys()], mine.dayAt, today) : undefined;
  // The answers come one by one: the lower half waits for them, or each would draw it again.
  const showsBelow = useHeadStart(together(mine.days, mine.balances).state !== 'loading');

  function reload(): Promise<unknown> {
    return Promise.all([mine.reload(), below.current?.()]);
  }

  const sheets = (
    <OwnSheets
      version="dashboard"
      {...{ sheet, setSheet, mine, attendance: day.attendance }}
      onSuccess={announce}
    />
  );

  return (
    <Page title="My Dashboard" banner={banner} reload={reload} sheets={sheets}>
      <Greeting today={today}>
        {mine.isEmployee && <Status day={mine.daysKnown ? day : undefined} />}
      </Greeting>
      {mine.isEmployee && (
        <>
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
        </>
      )}
      {showsBelow && <BelowCalendar ref={below} {...{ mine, today, announce }} />}
    </Page>
  );
}

function Greeting({ today, children }: { today: string; children: ReactNode }) {
  const { t } = useTranslation();
  const { white } = useTheme().Colors;
  const me = useMe();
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
      {children}
    </LinearGradient>
  );
}

/** How the day stands. */
function Status({ day }: { day?: Day }) {
  const { t } = useTranslation();
  const { white } = useTheme().Colors;
  const status = day && statusOf(day);
  const { checkIn, checkOut } = punchesOf(day?.attendance);
  return (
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
});

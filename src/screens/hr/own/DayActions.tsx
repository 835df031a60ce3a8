import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { SmallButton } from '@/components/ui/SmallButton';

import { punchesOf } from '../days';
import type { Attendance } from '../documents';
import { accents } from '../tones';
import { layout } from '../words';

const SHORTEST_STAY = 300_000;

export type OwnSheet = 'punch' | 'leave';

function PunchOutButton({ since, onPress }: { since: string; onPress: () => void }) {
  const from = Date.parse(since) + SHORTEST_STAY;
  const [early, setEarly] = useState(() => Date.now() < from);
  useEffect(() => {
    if (!early) return;
    // Read from the clock: a phone stops the timers of an app that is not in front.
    const timer = setInterval(() => setEarly(Date.now() < from), 1000);
    return () => clearInterval(timer);
  }, [early, from]);
  return (
    <SmallButton
      beside
      text="Punch Out"
      icon="log-out-outline"
      color={early ? accents.resting : accents.red}
      disabled={early}
      style={early && styles.resting}
      onPress={onPress}
    />
  );
}

type Props = {
  attendance?: Attendance;
  /** Whether today's punches have been read: without them nobody knows which one is next. */
  known: boolean;
  open: (sheet: OwnSheet) => void;
};

export function DayActions({ attendance, known, open }: Props) {
  const { checkIn, checkOut } = punchesOf(attendance);
  const since = attendance?.CheckInTime ?? '';
  const punch = () => open('punch');
  return (
    <View style={[layout.row, styles.row]}>
      {known && !checkIn && (
        <SmallButton beside text="Mark Attendance" icon="finger-print" color={accents.blue} onPress={punch} />
      )}
      {checkIn && !checkOut ? <PunchOutButton key={since} since={since} onPress={punch} /> : null}
      <SmallButton
        beside
        text="Apply Leave"
        icon="calendar-outline"
        color={accents.green}
        onPress={() => open('leave')}
      />
    </View>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'stretch' }, resting: { opacity: 0.7 } });

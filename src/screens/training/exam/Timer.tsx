import Ionicons from '@expo/vector-icons/Ionicons';
import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { whileInFront } from '@/hooks/useCovered';
import { useTheme } from '@/theme';
import { secondsToTimeStr } from '@/utils/format';

const orange = '#F07F3E';

/** The time that is left. It stops at zero, and the exam goes on. */
export function Timer({ mins }: { mins: number }) {
  const { Colors, Fonts } = useTheme();
  const [left, setLeft] = useState(mins * 60);
  const screen = use(NavigationContext);
  useEffect(() => {
    // Read from the clock: a phone stops the timers of an app that is not in front.
    const end = Date.now() + mins * 60_000;
    return whileInFront(screen, () => {
      const timer = setInterval(() => setLeft(Math.max(0, Math.round((end - Date.now()) / 1000))), 1000);
      return () => clearInterval(timer);
    });
  }, [mins, screen]);
  return (
    <View style={[styles.pill, { backgroundColor: Colors.white }]}>
      <Ionicons name="timer-outline" size={18} color={orange} />
      <Text role="timer" style={[Fonts.small, Fonts.fw600, Fonts.center, styles.figures]}>
        {secondsToTimeStr(left).replaceAll(':', ' : ')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 4,
    paddingHorizontal: 14,
    paddingVertical: 5,
    borderRadius: 18,
  },
  figures: { minWidth: 100, color: orange },
});

import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { Loaded } from '@/components/ui/Loaded';
import { Pill } from '@/components/ui/Pill';
import { Spinner } from '@/components/ui/Spinner';
import { useRead } from '@/hooks/useRead';
import { legible } from '@/screens/leads/shared/contrast';
import { ALLLEADSTATUSS } from '@/screens/leads/shared/documents';
import { getStatusBg } from '@/screens/leads/shared/product';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import { isRefused, trackSteps, type TrackStep } from './track';

const ahead = '#eaeaea';
const refused = '#f7495b';
const ROW = 60;

type Props = {
  statusName?: string | null;
  /** Why it was refused, shown for as long as it is. */
  reason?: string | null;
};

/** Where a lead's status stands among all the statuses that the server knows. */
export function LeadStatusComponent({ statusName, reason }: Props) {
  const { rows: statuses, ...read } = useRead(
    ALLLEADSTATUSS,
    { Filters: {} },
    { fetchPolicy: 'cache-and-network' },
  );
  return (
    <Loaded read={read} block waiting={<Spinner style={styles.waiting} />}>
      {reason && isRefused(statuses, statusName) ? <Refusal reason={reason} /> : null}
      <ApplicationTrack steps={trackSteps(statuses, statusName)} />
    </Loaded>
  );
}

const refusalInk = '#C42E00';

function Refusal({ reason }: { reason: string }) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  return (
    <View style={styles.refusal}>
      <Ionicons name="close-circle-outline" size={22} color={refusalInk} />
      <Text
        style={[Layout.fill, Fonts.ltiny, Fonts.fw500, { color: refusalInk }]}
      >{`${t('Rejected reason')} : ${t(term(reason))}`}</Text>
    </View>
  );
}

function ApplicationTrack({ steps }: { steps: readonly TrackStep[] }) {
  const { Colors } = useTheme();
  // Large type makes the rows higher, so the rail goes by what they measure.
  const [height, setHeight] = useState(steps.length * ROW);
  const active = steps.findIndex(({ isActive }) => isActive);
  const goal = active > 0 ? (active * height) / steps.length : 0;
  const reached = useSharedValue(0);
  useEffect(() => reached.set(withTiming(goal, { duration: 800 })), [reached, goal]);
  const grown = useAnimatedStyle(() => ({ height: reached.get() }));

  return (
    <View role="list" onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <View style={[styles.rail, { bottom: ROW / 2, backgroundColor: ahead }]} />
      <Animated.View style={[styles.rail, { backgroundColor: Colors.secondary }, grown]} />
      {steps.map((step) => (
        <Step key={step.title} {...step} />
      ))}
    </View>
  );
}

function Step({ title, description, isActive, isCompleted, negStatus }: TrackStep) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const color = negStatus ? refused : isActive || isCompleted ? Colors.secondary : ahead;
  const ground = getStatusBg(description);
  return (
    <View role="listitem" aria-current={isActive ? 'step' : undefined} style={styles.step}>
      <View style={[styles.ring, { borderColor: color, backgroundColor: Colors.white }]}>
        <View style={[styles.dot, { backgroundColor: color }]} />
      </View>
      <View style={styles.words}>
        <Text
          style={[
            Fonts.ssmall,
            Fonts.fw600,
            { color: isActive || isCompleted ? Colors.textGray800 : Colors.shadowblue },
          ]}
        >
          {t(term(title))}
        </Text>
        {description ? (
          <Pill
            text={t(term(description))}
            ink={legible(getStatusBg(description, 'txt'), ground)}
            ground={ground}
          />
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // About as high as the steps, so that what stands below does not move.
  waiting: { height: 6 * ROW },
  refusal: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 6,
    padding: 12,
    borderRadius: 12,
    backgroundColor: '#FEEBEB',
  },
  rail: { position: 'absolute', top: ROW / 2, left: 10.75, width: 3.5 },
  step: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: ROW },
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 25,
    height: 25,
    borderWidth: 2,
    borderRadius: 13,
  },
  dot: { width: 15, height: 15, borderRadius: 8 },
  words: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
});

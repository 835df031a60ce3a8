import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Page } from '@/components/ui/Page';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useDay } from '@/hooks/useDay';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { names } from '@/settings';
import { useTheme } from '@/theme';
import { GetErrValue, joined } from '@/utils/string';

import { layout } from '../layout';
import { percentOf } from '../status';
import { dueOf, iconOf, palettes } from './activities';
import { MY_ACTIVE_ASSIGNMENTS, type Assignment } from './documents';
import { Placeholder, ProgressRing } from './pieces';

/** The campaign work that the user has been given, each card leading to its evidence. */
export default function ActivitiesHome() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const read = useRead(MY_ACTIVE_ASSIGNMENTS, { Filters: { Conditions: [] } });
  const assignments = read.rows;

  return (
    <Page
      title={names.brand}
      header={{
        home: false,
        iconName: 'notifications-outline',
        menuLabel: t('Notifications'),
        menuPress: () => nav.navigate('AlertNotif'),
      }}
      top={
        <View style={styles.heading}>
          <Text role="heading" style={[Fonts.lsmall, Fonts.bold, Fonts.textblue]}>
            {t('Active Assignments')}
          </Text>
          {assignments.length > 0 && (
            <Text style={[Fonts.tiny, layout.muted]}>{t('Tap a card to submit evidence.')}</Text>
          )}
        </View>
      }
      read={read}
      failed={`${t("Couldn't load assignments")} — ${GetErrValue(read.error, t)}`}
      waiting={
        <View style={layout.page}>
          {[1, 2, 3].map((key) => (
            <SkeletonCard key={key} />
          ))}
        </View>
      }
      empty={
        <EmptyState
          icon="flag-outline"
          message={t('No active assignments yet')}
          des={t("Your Leader will assign campaigns when there's work in your area.")}
        />
      }
      style={layout.page}
    >
      {assignments.map((schedule) => (
        <ActivityCard key={schedule.Id} schedule={schedule} />
      ))}
    </Page>
  );
}

function ActivityCard({ schedule }: { schedule: Assignment }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const { Name, TaskSubType, ProgressCount, TargetCount, WindowEnd, CreatedUser } = schedule;
  const due = dueOf(WindowEnd);
  useDay(() => dueOf(WindowEnd).label);
  const progress = t('{{done}} of {{total}} done', { done: ProgressCount ?? 0, total: TargetCount ?? 0 });
  return (
    <Press
      label={joined(', ', Name || TaskSubType, progress, due.label)}
      onPress={() => nav.navigate('ActivitySubmitEvidence', { schedule })}
      style={cardStyle}
    >
      <View style={[layout.row, styles.top]}>
        <ProgressRing percent={percentOf(ProgressCount, TargetCount)} size={48} width={2.5}>
          <Ionicons name={iconOf(TaskSubType)} size={20} color={Colors.primary} aria-hidden />
        </ProgressRing>
        <View style={layout.fill}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{Name || TaskSubType}</Text>
          <View style={[layout.wrap, styles.apart]}>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{progress}</Text>
            <Pill text={due.label} {...palettes[due.palette]} />
          </View>
        </View>
      </View>
      <View style={layout.row}>
        <Text style={[Fonts.lmicro, Fonts.fw300, layout.muted, layout.fill]}>
          {t('Assigned by {{name}}', { name: CreatedUser?.FullName || t('your Leader') })}
        </Text>
        <View style={[styles.submit, { backgroundColor: Colors.primary }]}>
          <Pill
            text={t('Submit evidence')}
            icon="camera-outline"
            ink={Colors.white}
            ground={Colors.transparent}
          />
        </View>
      </View>
    </Press>
  );
}

const SkeletonCard = () => (
  <View style={cardStyle}>
    <View style={[layout.row, styles.top]}>
      <Placeholder w={48} />
      <View style={[layout.fill, styles.lines]}>
        <Placeholder w="70%" h={18} />
        <Placeholder w="40%" h={14} />
      </View>
      <Placeholder w={68} h={22} bR={11} />
    </View>
    <View style={[layout.row, styles.apart]}>
      <Placeholder w={120} h={12} />
      <Placeholder w={130} h={36} bR={18} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 14, paddingTop: 14 },
  top: { gap: 12 },
  lines: { gap: 6 },
  apart: { justifyContent: 'space-between' },
  submit: { paddingHorizontal: 4, paddingVertical: 6, borderRadius: 18 },
});

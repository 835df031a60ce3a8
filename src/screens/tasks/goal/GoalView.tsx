import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { GradientBox } from '@/components/ui/GradientBox';
import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useDay } from '@/hooks/useDay';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { useMe } from '@/utils/me';
import { GetErrValue } from '@/utils/string';

import { iconOf, labelOf, palettes, type Palette } from '../campaign/activities';
import { Placeholder, ProgressRing } from '../campaign/pieces';
import { LINE, layout, MUTED } from '../layout';
import { percentOf } from '../status';
import { MY_GOAL, type PlanItem } from './documents';
import {
  daysRemaining,
  goalVariables,
  projectionOf,
  rupees,
  standingOf,
  type GoalStatus,
  type Standing,
} from './standing';

type Words = { word: string; palette: Palette; closing: string; warning?: { title: string; body: string } };

const statusWords: Record<GoalStatus, Words> = {
  Pending: { word: 'Plan pending', palette: 'amber', closing: 'Your Leader will commit a plan soon.' },
  OnTrack: { word: 'On track', palette: 'green', closing: "You're tracking ahead. Keep going." },
  AtRisk: {
    word: 'At risk',
    palette: 'amber',
    closing: 'A few activities are dragging — your Leader can adjust.',
    warning: {
      title: 'Plan at risk',
      body: 'A few activities are dragging — your Leader can adjust the targets.',
    },
  },
  Behind: {
    word: 'Behind schedule',
    palette: 'red',
    closing: 'The pace is short of target. Talk to your Leader about the plan.',
    warning: {
      title: 'Behind schedule',
      body: 'Pace is short of target. Talk to your Leader about extending the deadline or reducing the goal.',
    },
  },
};

/** The user's earning goal against the commissions of the assignments that serve it. */
export default function GoalView() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const read = useRead(MY_GOAL, goalVariables(useMe()?.Id));
  const standing = standingOf(read.data);

  return (
    <Page
      title={standing?.goal.Kind === 'Quota' ? 'My Quota' : 'My Goal'}
      read={read}
      failed={`${t("Couldn't load your goal")} — ${GetErrValue(read.error, t)}`}
      waiting={<GoalPlaceholder />}
      style={layout.page}
    >
      {standing ? (
        <GoalPanel {...standing} />
      ) : (
        <EmptyState
          icon="trending-up-outline"
          message={t('Set your earning goal')}
          des={t(
            "Tell us how much you want to earn and by when — we'll suggest activities to get you there.",
          )}
        >
          <Text style={[Fonts.tiny, Fonts.italic, Fonts.center, layout.muted]}>
            {t('Your Leader sets this in the admin Goals tab.')}
          </Text>
        </EmptyState>
      )}
    </Page>
  );
}

function GoalPanel(standing: Standing) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const { assignments } = standing;
  const { word, palette: hue, closing, warning } = statusWords[standing.status];
  return (
    <>
      <HeroRing {...standing} />
      {warning && (
        <Notice icon="alert-circle-outline" tone={palettes[hue]} title={t(warning.title)}>
          {t(warning.body)}
        </Notice>
      )}
      <View style={[cardStyle, layout.row]}>
        <View style={[layout.centre, styles.target, { backgroundColor: Colors.skyblue }]}>
          <Ionicons name="locate-outline" size={20} color={Colors.primary} aria-hidden />
        </View>
        <View style={layout.fill}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
            {`${t('Plan status:')} `}
            <Text style={{ color: palettes[hue].ink }}>{t(word)}</Text>
          </Text>
          <Text style={[Fonts.tiny, layout.muted]}>{projectionOf(standing)}</Text>
        </View>
        <Ionicons name="chevron-forward" size={16} color={Colors.dot} aria-hidden />
      </View>
      <View>
        <View style={layout.row}>
          <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, layout.fill]}>
            {t('Active activities ({{count}})', { count: assignments.length })}
          </Text>
          <Press label={t('View all')} onPress={() => nav.navigate('ActivitiesHome')}>
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{t('View all')}</Text>
          </Press>
        </View>
        {assignments.length ? (
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.strip}
            contentContainerStyle={styles.tiles}
          >
            {assignments.map((assignment) => (
              <ActivityTile key={assignment.Id} {...assignment} />
            ))}
          </ScrollView>
        ) : (
          <Text style={[Fonts.tiny, layout.muted]}>
            {t('No active assignments — your Leader will fan out a plan soon.')}
          </Text>
        )}
      </View>
      <HowThisProjects />
      <Text style={[Fonts.tiny, Fonts.italic, Fonts.center, layout.muted]}>{t(closing)}</Text>
    </>
  );
}

function HeroRing({ goal, amount, earned, completion }: Standing) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const due = daysRemaining(goal.Deadline);
  useDay(() => daysRemaining(goal.Deadline).label);
  return (
    <GradientBox colors={[Colors.skyblue, Colors.white]} style={[cardStyle, layout.centre, styles.hero]}>
      <ProgressRing percent={completion} size={180} width={8}>
        <Text style={[Fonts.lregular, Fonts.bold, Fonts.textblue]}>{rupees(earned)}</Text>
        <Text style={[Fonts.ltiny, layout.muted]}>{t('of {{amount}}', { amount: rupees(amount) })}</Text>
      </ProgressRing>
      <Text style={[Fonts.lmicro, Fonts.fw600, layout.caption]}>{t('EARNED THIS GOAL')}</Text>
      <Pill text={due.label} {...palettes[due.palette]} />
    </GradientBox>
  );
}

function ActivityTile({
  TaskSubType,
  ProgressCount,
  TargetCount,
  WindowEnd,
}: Standing['assignments'][number]) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const percent = percentOf(ProgressCount, TargetCount);
  const due = daysRemaining(WindowEnd);
  useDay(() => daysRemaining(WindowEnd).label);
  const tone = palettes[due.palette === 'green' && percent < 50 ? 'amber' : due.palette];
  return (
    <View style={styles.tile}>
      <ProgressRing percent={percent} size={40} width={2}>
        <Ionicons name={iconOf(TaskSubType)} size={17} color={Colors.primary} aria-hidden />
      </ProgressRing>
      <Text style={[Fonts.tiny, Fonts.fw500, Fonts.center, Fonts.textnumber]}>{t(labelOf(TaskSubType))}</Text>
      <Text style={[Fonts.lsmall, Fonts.bold, Fonts.textblue]}>{`${percent}%`}</Text>
      <Pill text={due.label} dot={tone.ink} {...tone} />
    </View>
  );
}

/** What each item of the plan is to earn. The goal's page reads no items yet. */
function HowThisProjects({ items = [] }: { items?: readonly PlanItem[] }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [open, setOpen] = useState(false);
  return (
    <View style={cardStyle}>
      <Press label={t('How this projects')} expanded={open} onPress={() => setOpen(!open)} style={layout.row}>
        <View style={layout.fill}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t('How this projects')}</Text>
          <Text style={[Fonts.tiny, layout.muted]}>
            {t('See how each activity contributes to your goal')}
          </Text>
        </View>
        <Ionicons name={open ? 'chevron-up' : 'chevron-down'} size={18} color={MUTED} aria-hidden />
      </Press>
      {open &&
        items.map(({ Id, TaskSubType, TargetCount, ProjectedCommission }) => (
          <View key={Id} style={[layout.row, styles.ruled]}>
            <Text style={[Fonts.tiny, Fonts.textnumber, layout.fill]}>
              {`${t(labelOf(TaskSubType))} × ${TargetCount ?? 0}`}
            </Text>
            <Text
              style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}
            >{`~ ${rupees(ProjectedCommission ?? 0)}`}</Text>
          </View>
        ))}
      {open && !items.length && (
        <Text style={[Fonts.tiny, Fonts.italic, layout.muted, styles.ruled]}>
          {t('No committed plan yet — your Leader will commit one soon, or talk to them about your goal.')}
        </Text>
      )}
    </View>
  );
}

const GoalPlaceholder = () => (
  <View style={layout.page}>
    <View style={[cardStyle, layout.centre, styles.hero]}>
      <Placeholder w={180} />
      <Placeholder w={120} h={12} />
      <Placeholder w={100} h={22} bR={11} />
    </View>
    <View style={[layout.row, styles.cut]}>
      {[1, 2, 3].map((key) => (
        <View key={key} style={styles.tile}>
          <Placeholder w={40} />
          <Placeholder w={70} h={12} />
          <Placeholder w={40} h={18} />
          <Placeholder w={56} h={14} bR={7} />
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  hero: { paddingVertical: 18 },
  target: { width: 40, height: 40, borderRadius: 20 },
  strip: { marginHorizontal: -14 },
  tiles: { gap: 8, paddingHorizontal: 14 },
  tile: {
    minWidth: 120,
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 12,
    borderWidth: 1,
    borderColor: LINE,
    borderRadius: 16,
    backgroundColor: palette.white,
  },
  cut: { overflow: 'hidden' },
  ruled: { paddingTop: 10, borderTopWidth: 1, borderColor: LINE },
});

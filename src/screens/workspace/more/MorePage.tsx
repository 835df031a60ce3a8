import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import {
  alpha,
  AMBER,
  Animated,
  cardIn,
  GREEN,
  Icon,
  INK,
  MUTED,
  NAVY,
  ORANGE,
  popIn,
  sectionIn,
  type IconName,
} from '@/theme/workspace';
import { initialsOf } from '@/utils/avatar';
import { useMe } from '@/utils/me';
import { joined } from '@/utils/string';

import { useWorkspace } from '../frame/useWorkspace';
import { displayName, isVenturist, roleTitle } from '../shared/advisor';
import { GradientAvatar } from '../shared/Gradient';
import { Heading } from '../shared/headings';
import { IconTile } from '../shared/IconTile';
import { card, page, pageContent, SLATE } from '../shared/styles';
import { oneLine } from '../shared/tiles';

type Feature = { key: string; label: string; icon: IconName; color: string };

const LEADER_FEATURES: Feature[] = [
  { key: 'recruitment', label: 'Recruitment\nPipeline', icon: 'user-plus', color: palette.cyan500 },
  { key: 'review-lp', label: 'Review\nLP', icon: 'bar-chart-2', color: '#4f6ef7' },
];

const MORE_FEATURES: Feature[] = [
  { key: 'daily-actions', label: 'Daily\nActions', icon: 'zap', color: ORANGE },
  { key: 'monthly-goals', label: 'Monthly\nGoals', icon: 'target', color: NAVY },
  { key: 'goal-approvals', label: 'Goal\nApprovals', icon: 'check-circle', color: GREEN },
  { key: 'customer-meeting', label: 'Customer\nMeeting', icon: 'users', color: palette.violet500 },
  { key: 'my-earnings', label: 'My\nEarnings', icon: 'dollar-sign', color: AMBER },
  { key: 'help-support', label: 'Help &\nSupport', icon: 'activity', color: palette.pink500 },
];

/** Samples, the same for everybody. */
const PROFILE_STATS = [
  { label: 'Rank', value: 'Gold', color: AMBER },
  { label: 'Rating', value: '4.8★', color: GREEN },
  { label: 'Team', value: '12', color: NAVY },
  { label: 'Active', value: '5 yrs', color: ORANGE },
];

export default function MorePage() {
  const { Colors, Fonts } = useTheme();
  const { quickAction, exit } = useWorkspace();
  const me = useMe();
  const name = displayName(me?.FullName, 24);
  const code = (me as { PartnerCode?: string } | null | undefined)?.PartnerCode || me?.UserName;
  const features = isVenturist(me?.Role) ? [...LEADER_FEATURES, ...MORE_FEATURES] : MORE_FEATURES;

  return (
    <ScrollView style={page} contentContainerStyle={pageContent} showsVerticalScrollIndicator={false}>
      <Press label="Back" onPress={exit} style={[card, styles.back]}>
        <Icon name="arrow-left" size={18} color={INK} />
      </Press>

      <View style={[card, styles.profile]}>
        <View style={styles.row}>
          <GradientAvatar initials={initialsOf(me?.FullName?.trim() || 'A')} size={56} radius={18} />
          <View style={styles.fill}>
            <Text style={[Fonts.lsmall, Fonts.fw700, { color: INK }]}>{name}</Text>
            <Text style={[Fonts.tiny, { color: SLATE }]}>{joined(' · ', roleTitle(me?.Role), code)}</Text>
          </View>
        </View>
        <View style={styles.stats}>
          {PROFILE_STATS.map(({ label, value, color }, index) => (
            <Animated.View
              key={label}
              entering={popIn(index)}
              style={[styles.stat, { backgroundColor: alpha(color, 0.1) }]}
            >
              <Text style={[Fonts.ssmall, Fonts.fw700, { color }]}>{value}</Text>
              <Text style={[Fonts.microB, Fonts.fw500, { color: SLATE }]}>{label}</Text>
            </Animated.View>
          ))}
        </View>
      </View>

      <Heading>Features</Heading>
      <View style={styles.grid}>
        {features.map(({ key, label, icon, color }, index) => (
          <Animated.View key={key} entering={cardIn(index, 100)} style={styles.cell}>
            <Press
              label={oneLine(label)}
              onPress={() => quickAction(`more:${key}`)}
              style={[card, styles.tile]}
            >
              <IconTile icon={icon} color={color} size={44} />
              <Text style={[Fonts.tiny, Fonts.fw600, Fonts.center, { color: INK }]}>{label}</Text>
            </Press>
          </Animated.View>
        ))}
      </View>

      <Animated.View entering={sectionIn(300)}>
        <Press label="Exit Orbisk" onPress={exit} style={[card, styles.row]}>
          <IconTile icon="log-out" color={Colors.error} />
          <View style={styles.fill}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.error]}>Exit Orbisk</Text>
            <Text style={[Fonts.tiny, { color: SLATE }]}>{name}</Text>
          </View>
          <Icon name="chevron-right" size={18} color={MUTED} />
        </Press>
      </Animated.View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  back: { alignSelf: 'flex-start', alignItems: 'center', padding: 0, borderRadius: 22 },
  profile: { gap: 14, borderRadius: 22 },
  stats: { flexDirection: 'row', gap: 8 },
  stat: { flex: 1, alignItems: 'center', paddingVertical: 8, borderRadius: 12 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -5 },
  cell: { width: '33.33%', padding: 5 },
  tile: { alignItems: 'center', gap: 8, paddingHorizontal: 4, paddingVertical: 12 },
});

import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { MYCONTACTS } from '@/graphql/queries';
import { useDay } from '@/hooks/useDay';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { Animated, cardIn, GREEN, Icon, INK, NAVY, ORANGE, popIn } from '@/theme/workspace';
import { joined } from '@/utils/string';

import { FollowupLine } from '../followups/FollowupLine';
import { dueText, MEETING_ACCENT, nextUp, withoutReviews } from '../followups/rows';
import { useFollowups } from '../followups/useFollowups';
import { useWorkspace } from '../frame/useWorkspace';
import { Absent } from '../shared/Absent';
import { AVATAR_GRADIENTS } from '../shared/Gradient';
import { SectionHeader } from '../shared/headings';
import { IconTile } from '../shared/IconTile';
import { GLASS, HAZE, HomeButton, PageHeader } from '../shared/PageHeader';
import { PageQuickActions } from '../shared/QuickActions';
import { card, page, pageContent, SLATE } from '../shared/styles';
import { ProspectCard } from './ProspectCard';

const PROSPECT_MENU_ITEMS = [
  {
    to: 'AddProspect',
    label: 'Add Prospect',
    sub: 'Add a new prospect manually',
    icon: 'user-plus',
    color: NAVY,
    bg: '#eef0fb',
  },
  {
    to: 'UploadContacts',
    label: 'Upload Contacts',
    sub: 'Import from phone or Excel file',
    icon: 'users',
    color: GREEN,
    bg: '#edfaf3',
  },
  {
    to: 'ProspectsList',
    label: 'View Prospects',
    sub: 'Browse all your prospects',
    icon: 'list',
    color: MEETING_ACCENT,
    bg: '#f4f0fd',
  },
  {
    to: 'Followups',
    label: 'Follow-ups',
    sub: 'Pending follow-up reminders',
    icon: 'clock',
    color: ORANGE,
    bg: '#fff4ec',
  },
] as const;

export default function ProspectsPage() {
  const { Colors, Fonts } = useTheme();
  const { open, showTab } = useWorkspace();
  return (
    <ScrollView style={page} showsVerticalScrollIndicator={false}>
      <PageHeader onBack={() => showTab('home')} right={<HomeButton />} style={styles.banner}>
        <View style={styles.hero}>
          <View style={styles.fill}>
            <Text role="heading" style={[Fonts.regular, Fonts.fw700, Fonts.white]}>
              {'Grow your\nprospect pipeline'}
            </Text>
            <Text style={[Fonts.tiny, { color: HAZE }]}>
              {'Add leads, schedule meetings\n& track follow-ups easily!'}
            </Text>
          </View>
          <IconTile icon="user-plus" color={Colors.white} bg={GLASS} size={76} />
        </View>
      </PageHeader>
      <View style={[pageContent, styles.content]}>
        <View style={styles.menu}>
          {PROSPECT_MENU_ITEMS.map(({ to, label, sub, ...look }, at) => (
            <Animated.View key={to} entering={popIn(at, 100)} style={styles.half}>
              <Press label={label} onPress={() => open(to)} style={[card, styles.entry]}>
                <IconTile {...look} style={styles.entryIcon} />
                <Text style={[Fonts.ssmall, Fonts.fw600, { color: INK }]}>{label}</Text>
                <Text style={[Fonts.tiny, { color: SLATE }]}>{sub}</Text>
              </Press>
            </Animated.View>
          ))}
        </View>
        <RecentFollowups />
        <RecentProspects />
        <PageQuickActions />
      </View>
    </ScrollView>
  );
}

function RecentFollowups() {
  const { open } = useWorkspace();
  const followups = useFollowups(withoutReviews(), { Field: 'StartDate', Order: 'desc' });
  const { rows } = followups;
  const today = useDay();
  return (
    <View style={styles.block}>
      <SectionHeader title="Recent Followups" />
      {nextUp(rows, new Date(today)).map(({ row, diffDays }, at) => (
        <Animated.View key={row.id} entering={cardIn(at, 150)}>
          <FollowupLine
            row={row}
            accent={GREEN}
            colors={AVATAR_GRADIENTS[at]}
            due={{
              text: joined(' · ', dueText(diffDays), row.createdAt),
              color: diffDays === 0 ? ORANGE : diffDays > 0 ? GREEN : SLATE,
            }}
            style={card}
          />
        </Animated.View>
      ))}
      {rows.length ? (
        <MoreLink text="View all follow-ups" onPress={() => open('Followups')} />
      ) : (
        <Absent read={followups} icon="clock" title="No follow-ups yet" />
      )}
    </View>
  );
}

function RecentProspects() {
  const { open } = useWorkspace();
  const list = usePagedList(MYCONTACTS, {
    filters: { Sort: [{ Field: 'CreatedAt', Order: 'desc' }], Args: { IncludeFollowupCount: true } },
    pageSize: 5,
    reloadOnFocus: true,
  });
  return (
    <View style={styles.block}>
      <SectionHeader title="Recent Prospects" />
      {list.rows.map((prospect, at) => (
        <Animated.View key={prospect.Id} entering={cardIn(at, 150)}>
          <ProspectCard prospect={prospect} />
        </Animated.View>
      ))}
      {!list.rows.length && <Absent read={readingOf(list)} icon="users" title="No prospects yet" />}
      <MoreLink text="View prospects" onPress={() => open('ProspectsList')} />
    </View>
  );
}

function MoreLink({ text, onPress }: { text: string; onPress: () => void }) {
  const { Colors, Fonts } = useTheme();
  return (
    <Press role="link" label={text} onPress={onPress} style={styles.link}>
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>{text}</Text>
      <Icon name="arrow-right" size={14} color={Colors.textLink} />
    </Press>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  banner: { paddingBottom: 44, borderBottomLeftRadius: 28, borderBottomRightRadius: 28 },
  hero: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  // The entry cards lie over the banner's edge.
  content: { marginTop: -52 },
  menu: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginBottom: 6 },
  half: { flexGrow: 1, flexBasis: '45%' },
  entry: { flexGrow: 1, justifyContent: 'flex-start' },
  entryIcon: { marginBottom: 8 },
  block: { gap: 10 },
  link: { flexDirection: 'row', alignItems: 'center', gap: 6, marginVertical: -4 },
});

import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { List } from '@/components/ui/List';
import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import type { ResultOf } from '@/graphql/tada';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { GREEN, Icon, INK, MUTED, NAVY } from '@/theme/workspace';
import { GetErrValue } from '@/utils/string';

import { Absent } from '../shared/Absent';
import { Chip } from '../shared/Chip';
import { IconTile } from '../shared/IconTile';
import { GLASS, HAZE, HeaderButton, PageHeader } from '../shared/PageHeader';
import { call, sendSms } from '../shared/reach';
import { BAR_ROOM, card, page, SLATE } from '../shared/styles';
import { MY_RECRUITMENT_PIPELINE } from './documents';
import { metaOf, PIPELINE_STAGES, STAGE_META, stageCounts } from './stages';

type Recruit = NonNullable<ResultOf<typeof MY_RECRUITMENT_PIPELINE>['MyRecruitmentPipeline']>[number];

const renderItem = ({ item }: { item: Recruit }) => <MemberCard recruit={item} />;

/** The user's recruits, and how far each has come with the onboarding. */
export default function RecruitmentPage() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const pipeline = useRead(MY_RECRUITMENT_PIPELINE);
  const { rows: recruits, asking, error, reload } = pipeline;
  const counts = useMemo(() => stageCounts(recruits), [recruits]);
  const refer = () => nav.navigate('Refer');

  return (
    <View style={page}>
      <PageHeader
        title="Recruitment Pipeline"
        keepTitle
        right={<HeaderButton icon="share-2" label="Share referral link" onPress={refer} />}
      >
        <View style={styles.stages}>
          {PIPELINE_STAGES.map((stage, at) => (
            <View key={stage} style={styles.stage}>
              <Text style={[Fonts.lsmall, Fonts.fw700, Fonts.white]}>
                {pipeline.state === 'failed' ? '–' : counts[at]}
              </Text>
              <Text numberOfLines={1} style={[Fonts.microB, { color: HAZE }]}>
                {STAGE_META[stage].text}
              </Text>
            </View>
          ))}
        </View>
      </PageHeader>
      <List
        data={recruits}
        renderItem={renderItem}
        keyExtractor={({ Id }) => Id}
        refreshing={asking && recruits.length > 0}
        onRefresh={() => void reload()}
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <>
            <Press label="Refer to hire a LP" onPress={refer} style={[card, styles.row, styles.banner]}>
              <IconTile icon="user-plus" color={GREEN} size={44} />
              <View style={styles.words}>
                <Text style={[Fonts.ssmall, Fonts.fw600, { color: INK }]}>Refer to hire a LP</Text>
                <Text style={[Fonts.tiny, { color: SLATE }]}>
                  Share your referral link to recruit new Lumora Planners
                </Text>
              </View>
              <Icon name="chevron-right" color={MUTED} />
            </Press>
            {error && (
              <LoadError
                block
                message={`Couldn’t load your team. ${GetErrValue(error, t)}`}
                onRetry={reload}
              />
            )}
          </>
        }
        ListEmptyComponent={
          error ? null : (
            <Absent
              read={pipeline}
              icon="users"
              title="No team members yet"
              text="Refer and recruit LPs to build your team."
            />
          )
        }
      />
    </View>
  );
}

const MemberCard = memo(function MemberCard({ recruit: { FullName, Mobile, Status } }: { recruit: Recruit }) {
  const { Fonts } = useTheme();
  const name = FullName || 'Unnamed';
  return (
    <View style={[card, styles.member]}>
      <View style={styles.row}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, styles.words, { color: INK }]}>
          {name}
        </Text>
        <Chip {...metaOf(Status)} />
      </View>
      <View style={styles.reach}>
        <Text style={[Fonts.ltiny, styles.words, { color: SLATE }]}>{Mobile || '—'}</Text>
        {!!Mobile && (
          <>
            <Press label={`Call ${name}`} onPress={() => call(Mobile, 'member')} style={styles.way}>
              <IconTile icon="phone" color={GREEN} size={34} />
            </Press>
            <Press label={`Message ${name}`} onPress={() => sendSms(Mobile, 'member')} style={styles.way}>
              <IconTile icon="message-square" color={NAVY} size={34} />
            </Press>
          </>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  stages: { flexDirection: 'row', gap: 4, marginHorizontal: -4 },
  stage: {
    flexGrow: 1,
    flexShrink: 1,
    alignItems: 'center',
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: GLASS,
  },
  list: { paddingBottom: BAR_ROOM },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  banner: { margin: 16 },
  words: { flex: 1 },
  member: { marginHorizontal: 16, marginBottom: 10, paddingTop: 12, paddingBottom: 4 },
  reach: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  way: { alignItems: 'flex-end' },
});

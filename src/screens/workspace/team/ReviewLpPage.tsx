import { useCallback, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { List } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { SearchField } from '@/components/ui/SearchField';
import { useDebounced } from '@/hooks/useDebounced';
import { usePagedList } from '@/hooks/usePagedList';
import { readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { Icon, INK, NAVY } from '@/theme/workspace';
import { useMe } from '@/utils/me';
import { capitalizeWords } from '@/utils/string';

import type { PageProps } from '../frame/stacks';
import { useWorkspace } from '../frame/useWorkspace';
import { Absent } from '../shared/Absent';
import { Chip } from '../shared/Chip';
import { DateBoxes, rangeVariables, useRange } from '../shared/DateBoxes';
import { PageHeader } from '../shared/PageHeader';
import { BAR_ROOM, card, page, SLATE } from '../shared/styles';
import { MY_LP_REVIEWS } from './documents';
import { LpAvatar } from './LpAvatar';
import { LpReviewCard } from './LpReviewCard';
import { pastYear, type Review } from './review';

/** The business of the advisors right below the user, or below the advisor that the route names. */
export default function ReviewLpPage({ route: { params } }: PageProps<'ReviewLp'>) {
  const { Fonts } = useTheme();
  const { open } = useWorkspace();
  const [range, setRange] = useRange(pastYear);
  const [typed, setTyped] = useState('');
  const Search = useDebounced(typed).trim();
  const list = usePagedList(MY_LP_REVIEWS, {
    variables: { ...rangeVariables(range), Search, UserId: params.userId ?? null },
    pagedBy: 'arguments',
    pageSize: 15,
  });

  const drill = useCallback(
    ({ Id, FullName, Role, Mobile }: Review) =>
      open('ReviewLp', { userId: Id, title: FullName ?? '', role: Role ?? '', mobile: Mobile ?? '' }),
    [open],
  );

  return (
    <View style={page}>
      <PageHeader title="Review LP" />
      <List
        {...list.listProps}
        onEndReachedThreshold={0.4}
        renderItem={({ item, index }) => <LpReviewCard review={item} index={index} onDrill={drill} />}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <View style={styles.head}>
            <Subject {...params} />
            <DateBoxes range={range} onChange={setRange} />
            <SearchField value={typed} onChange={setTyped} placeholder="Search LP by name or mobile" />
            <Text style={[Fonts.microB, Fonts.center, { color: SLATE }]}>
              AUM is current; premiums & earnings use the date range.
            </Text>
          </View>
        }
        ListEmptyComponent={
          <Absent
            read={readingOf(list)}
            icon="bar-chart-2"
            title="No active LPs"
            text={Search ? 'No LP matches your search.' : 'Your direct-report Active LPs will appear here.'}
          />
        }
        ListFooterComponent={<ListFoot list={list} />}
      />
    </View>
  );
}

/** Whose team it is. */
function Subject({ userId, title, role, mobile }: PageProps<'ReviewLp'>['route']['params']) {
  const { Fonts } = useTheme();
  const me = useMe();
  const who = userId ? { Id: userId, FullName: title, Role: role, Mobile: mobile } : me;
  return (
    <View style={[card, styles.subject]}>
      <LpAvatar id={who?.Id} name={who?.FullName} size={44} />
      <View style={styles.words}>
        <Text style={[Fonts.microB, Fonts.fw500, { color: SLATE }]}>
          {userId ? 'Viewing team of' : 'Your team'}
        </Text>
        <View style={styles.name}>
          <Text role="heading" numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, styles.title]}>
            {who?.FullName || 'You'}
          </Text>
          {!!who?.Role && <Chip text={capitalizeWords(who.Role)} color={NAVY} />}
        </View>
        {!!who?.Mobile && <Text style={[Fonts.tiny, { color: SLATE }]}>{who.Mobile}</Text>}
      </View>
      {!!userId && <Icon name="corner-down-right" size={18} color={NAVY} />}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: BAR_ROOM },
  head: { gap: 10, padding: 16, paddingBottom: 12 },
  subject: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  words: { flex: 1 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flexShrink: 1, color: INK },
});

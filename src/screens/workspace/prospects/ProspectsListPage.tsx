import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { grey } from '@/components/forms/fields/fieldStyles';
import { List, type ListRenderItemInfo } from '@/components/ui/List';
import { ListFoot } from '@/components/ui/ListFoot';
import { Press } from '@/components/ui/Press';
import { SearchField } from '@/components/ui/SearchField';
import { containing, termOf } from '@/graphql/filters';
import { MYCONTACTS } from '@/graphql/queries';
import { useDebounced } from '@/hooks/useDebounced';
import { usePagedList } from '@/hooks/usePagedList';
import { isKnown, readingOf } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { NAVY } from '@/theme/workspace';

import { useWorkspace } from '../frame/useWorkspace';
import { Absent } from '../shared/Absent';
import { GradientButton } from '../shared/GradientButton';
import { SimpleHeader } from '../shared/PageHeader';
import { BAR_ROOM, page, SLATE } from '../shared/styles';
import type { Prospect } from './documents';
import { ProspectCard } from './ProspectCard';

const PROSPECT_SORT_OPTIONS = [
  { key: 'new', label: 'Newest', sort: { Field: 'CreatedAt', Order: 'desc' } },
  { key: 'old', label: 'Oldest', sort: { Field: 'CreatedAt', Order: 'asc' } },
  { key: 'name', label: 'Name A–Z', sort: { Field: 'FullName', Order: 'asc' } },
] as const;

const renderItem = ({ item }: ListRenderItemInfo<Prospect>) => (
  <View style={styles.cell}>
    <ProspectCard prospect={item} listed />
  </View>
);

export default function ProspectsListPage() {
  const { open } = useWorkspace();
  const { Colors, Fonts } = useTheme();
  const [typed, setTyped] = useState('');
  const [sortKey, setSortKey] = useState('new');
  const { sort } = PROSPECT_SORT_OPTIONS.find(({ key }) => key === sortKey) ?? PROSPECT_SORT_OPTIONS[0];
  const searched = useDebounced(typed, 350);
  const term = termOf(searched);
  const list = usePagedList(MYCONTACTS, {
    filters: {
      Conditions: containing(term, 'FullName', 'Mobile', 'Pan'),
      Sort: [sort],
      Args: { IncludeFollowupCount: true },
    },
    reloadOnFocus: true,
  });

  return (
    <View style={page}>
      <SimpleHeader title="Prospects" showNotif={false} />
      <View style={styles.head}>
        <SearchField value={typed} onChange={setTyped} placeholder="Search name, mobile or PAN…" />
        <View role="radiogroup" style={styles.sorts}>
          {PROSPECT_SORT_OPTIONS.map(({ key, label }) => {
            const chosen = key === sortKey;
            return (
              <Press key={key} role="radio" label={label} checked={chosen} onPress={() => setSortKey(key)}>
                <View style={[styles.chip, chosen ? styles.chosen : { backgroundColor: Colors.white }]}>
                  <Text style={[Fonts.tiny, Fonts.fw600, chosen ? Fonts.white : { color: SLATE }]}>
                    {label}
                  </Text>
                </View>
              </Press>
            );
          })}
          {isKnown(readingOf(list)) && (
            <Text style={[Fonts.tiny, Fonts.fw500, styles.total]}>{`${list.count} total`}</Text>
          )}
        </View>
      </View>
      {list.rows.length ? (
        <List
          // Another search or order begins at its top.
          key={`${term} ${sortKey}`}
          {...list.listProps}
          renderItem={renderItem}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          ListFooterComponent={<ListFoot list={list} />}
        />
      ) : (
        <Absent
          read={readingOf(list)}
          icon="users"
          title={
            term
              ? `No prospects match "${searched.trim()}".`
              : 'No prospects yet. Add or import to get started.'
          }
        >
          {!term && (
            <GradientButton
              icon="user-plus"
              text="Add Prospect"
              onPress={() => open('AddProspect')}
              style={styles.add}
            />
          )}
        </Absent>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { gap: 4, paddingHorizontal: 16, paddingTop: 14 },
  sorts: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  chip: {
    paddingHorizontal: 11,
    paddingVertical: 6,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: grey.line,
  },
  chosen: { backgroundColor: NAVY, borderColor: NAVY },
  total: { marginLeft: 'auto', color: SLATE },
  list: { paddingTop: 6, paddingBottom: BAR_ROOM },
  add: { width: 200, marginTop: 16 },
  cell: { paddingHorizontal: 16, paddingBottom: 10 },
});

import { memo, type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { List } from '@/components/ui/List';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { Animated } from '@/theme/workspace';

import { Absent } from '../shared/Absent';
import { GREENS } from '../shared/Gradient';
import { GradientButton } from '../shared/GradientButton';
import { SimpleHeader } from '../shared/PageHeader';
import { BAR_ROOM, card, page, rowIn, SLATE } from '../shared/styles';
import { FollowupLine } from './FollowupLine';
import { MEETING_ACCENT, type FollowupRow } from './rows';
import type { useFollowups } from './useFollowups';

const kinds = {
  followups: { grad: GREENS, addLabel: 'Add Followup' },
  meetings: { grad: [MEETING_ACCENT, palette.violet700], addLabel: 'Add Meeting' },
} as const;

type Props = {
  title: string;
  kind?: keyof typeof kinds;
  list: ReturnType<typeof useFollowups>;
  emptyText?: string;
  filterBar?: ReactNode;
  onAdd: () => void;
};

const keyOf = ({ id }: FollowupRow) => id;
const fromTop = { disabled: true };

export function ListPage({
  title,
  kind = 'followups',
  list,
  emptyText = 'No follow-ups yet',
  filterBar,
  onAdd,
}: Props) {
  const { Fonts } = useTheme();
  const { grad, addLabel } = kinds[kind];
  const [accent] = grad;
  return (
    <View style={page}>
      <SimpleHeader title={title} />
      {filterBar}
      <GradientButton
        text={addLabel}
        icon="plus"
        colors={grad}
        onPress={onAdd}
        style={[styles.add, !filterBar && styles.first]}
      />
      {list.rows.length ? (
        <List
          data={list.rows}
          keyExtractor={keyOf}
          maintainVisibleContentPosition={fromTop}
          contentContainerStyle={styles.list}
          renderItem={({ item, index }) => <Card row={item} index={index} accent={accent} />}
        />
      ) : list.state === 'loading' ? (
        <View style={styles.loading}>
          <ActivityIndicator size="large" color={accent} />
          <Text style={[Fonts.ltiny, { color: SLATE }]}>Loading…</Text>
        </View>
      ) : (
        <Absent read={list} icon="clock" title={emptyText} />
      )}
    </View>
  );
}

const Card = memo(function Card({ row, index, accent }: { row: FollowupRow; index: number; accent: string }) {
  return (
    <Animated.View entering={rowIn(index)} style={styles.cell}>
      <FollowupLine row={row} accent={accent} style={card} />
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  add: { marginHorizontal: 16, marginTop: 2, marginBottom: 6 },
  first: { marginTop: 14 },
  list: { paddingTop: 8, paddingBottom: BAR_ROOM },
  cell: { paddingHorizontal: 16, paddingBottom: 10 },
  loading: { alignItems: 'center', gap: 10, paddingVertical: 44 },
});

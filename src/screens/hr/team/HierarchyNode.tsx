import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { grey } from '@/components/forms/fields/look';
import { Press } from '@/components/ui/Press';

import type { Reportee, TeamMonth } from '../documents';
import { Avatar } from '../parts/Avatar';
import { Card, joined, layout, Pill, Words } from '../parts/pieces';
import type { Month } from '../time';
import { tones } from '../tones';
import type { EditTarget } from './EditAttendanceModal';
import { MemberCalendar } from './MemberCalendar';
import { monthCounts, type Chip } from './status';
import { TodayChip } from './TodayChip';
import type { useTree } from './useTree';

/** What the page tells every person of the tree. */
export type TreePage = {
  tree: ReturnType<typeof useTree>;
  today: string;
  month: Month;
  counts?: TeamMonth;
  /** Nothing while the day has not been read. */
  chipOf: (empId: string | null) => Chip | undefined;
  revision: number;
  /** The user whose calendar is open. */
  selected?: string;
  select: (userId?: string) => void;
  edit: (target: EditTarget) => void;
};

export function HierarchyNode({ person, page }: { person: Reportee; page: TreePage }) {
  const { t } = useTranslation();
  // A month of its own holds until the page's month changes.
  const [moved, setMoved] = useState<{ from: Month; to: Month }>();
  const { User, DescendantCount } = person;
  const userId = person.UserId ?? '';
  const empId = User?.Employee?.Id ?? User?.EmployeeId ?? null;
  const name = User?.Employee?.FullName || User?.FullName || person.UserName || '—';
  const post = User?.Employee?.Designation;
  const { rows, expanded = false, loading } = page.tree.levels[userId] ?? {};
  const isOpen = page.selected === userId;
  const chip = page.chipOf(empId);
  const team = `${DescendantCount} ${t('Team')}`;

  return (
    <>
      <Card role="group" accessibilityLabel={name} style={styles.card}>
        <Press
          label={name}
          expanded={isOpen}
          onPress={() => page.select(isOpen ? undefined : userId)}
          style={layout.row}
        >
          <Avatar name={name} />
          <View style={layout.fill}>
            <Words kind="name">{name}</Words>
            <Words>{joined(' • ', post?.Name, post?.Department?.Name)}</Words>
          </View>
          <View style={styles.side}>
            {chip && <TodayChip status={chip} />}
            <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={grey.hint} />
          </View>
        </Press>
        <View style={layout.row}>
          <View style={[layout.wrap, layout.fill]}>
            {monthCounts(page.counts, empId).map(({ text, count, tone }) => (
              <Pill key={text} text={`${count} ${t(text)}`} tone={tone} />
            ))}
          </View>
          {DescendantCount ? (
            <Press label={team} expanded={expanded} onPress={() => page.tree.toggle(userId)}>
              <View style={[layout.tight, styles.team]}>
                <Words kind="label" color={tones.note.ink}>
                  {team}
                </Words>
                {loading ? (
                  <ActivityIndicator size={14} color={tones.note.ink} />
                ) : (
                  <Ionicons name={expanded ? 'chevron-up' : 'people'} size={14} color={tones.note.ink} />
                )}
              </View>
            </Press>
          ) : null}
        </View>
        {isOpen && (
          <View style={styles.calendar}>
            <MemberCalendar
              empId={empId}
              month={moved?.from === page.month ? moved.to : page.month}
              onMonth={(to) => setMoved({ from: page.month, to })}
              today={page.today}
              revision={page.revision}
              onDatePress={(dateStr, existing) => page.edit({ dateStr, existing, empId, displayName: name })}
            />
          </View>
        )}
      </Card>
      {expanded && rows && (
        <View style={[layout.stack, styles.below]}>
          {rows.map((row) => (
            <HierarchyNode key={row.UserId} person={row} page={page} />
          ))}
          {!rows.length && <Words>{t('No further reportees')}</Words>}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6, padding: 12 },
  side: { alignItems: 'flex-end', gap: 2, maxWidth: '45%' },
  team: { paddingHorizontal: 10, paddingVertical: 6, borderRadius: 14, backgroundColor: tones.note.ground },
  calendar: { borderTopWidth: 1, borderColor: grey.line },
  below: { marginLeft: 6, paddingLeft: 8, borderLeftWidth: 2, borderColor: grey.border },
});

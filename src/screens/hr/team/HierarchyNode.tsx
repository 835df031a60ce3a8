import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { grey } from '@/components/forms/fields/fieldStyles';
import { Card } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { joined } from '@/utils/string';

import { StaffAvatar } from '../StaffAvatar';
import type { Month } from '../time';
import { tones } from '../tones';
import { layout, Words } from '../words';
import type { Reportee, TeamMonth } from './documents';
import type { EditTarget } from './EditAttendanceModal';
import { MemberCalendar } from './MemberCalendar';
import { monthCounts, type Chip } from './status';
import { TodayChip } from './TodayChip';
import type { Line, useTree } from './useTree';

/** What the page tells every person of the tree. */
export type TreePage = {
  tree: ReturnType<typeof useTree>;
  today: string;
  /** The month of a person's calendar: the page's, until it is moved. */
  monthOf: (userId: string) => Month;
  moveMonth: (userId: string, month: Month) => void;
  counts?: TeamMonth;
  /** Nothing while the day has not been read. */
  chipOf: (empId: string | null) => Chip | undefined;
  revision: number;
  /** The user whose calendar is open. */
  selected?: string;
  select: (userId?: string) => void;
  edit: (target: EditTarget) => void;
};

/** A line of the tree, behind one rule for each level above it. */
export function TreeLine({ line: { depth, person }, page }: { line: Line; page: TreePage }) {
  const { t } = useTranslation();
  return (
    <View style={styles.line}>
      {Array.from({ length: depth }, (_, level) => (
        <View key={level} style={styles.rule} />
      ))}
      <View style={[layout.fill, styles.place]}>
        {person ? <HierarchyNode person={person} page={page} /> : <Words>{t('No further reportees')}</Words>}
      </View>
    </View>
  );
}

function HierarchyNode({ person, page }: { person: Reportee; page: TreePage }) {
  const { t } = useTranslation();
  const { User, DescendantCount } = person;
  const userId = person.UserId ?? '';
  const empId = User?.Employee?.Id ?? User?.EmployeeId ?? null;
  const name = User?.Employee?.FullName || User?.FullName || person.UserName || '—';
  const post = User?.Employee?.Designation;
  const { expanded = false, loading } = page.tree.levels[userId] ?? {};
  const isOpen = page.selected === userId;
  const chip = page.chipOf(empId);
  const team = `${DescendantCount} ${t('Team')}`;

  return (
    <Card role="group" accessibilityLabel={name} style={styles.card}>
      <Press
        wordy
        label={name}
        expanded={isOpen}
        onPress={() => page.select(isOpen ? undefined : userId)}
        style={layout.row}
      >
        <StaffAvatar name={name} />
        <View style={[layout.fill, styles.words]}>
          <View style={[layout.wrap, styles.apart]}>
            <Words kind="name">{name}</Words>
            {chip && <TodayChip status={chip} />}
          </View>
          <View style={layout.tight}>
            <View style={layout.fill}>
              <Words>{joined(' • ', post?.Name, post?.Department?.Name)}</Words>
            </View>
            <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={grey.hint} />
          </View>
        </View>
      </Press>
      <View style={layout.row}>
        <View style={[layout.wrap, layout.fill]}>
          {monthCounts(page.counts, empId).map(({ text, count, tone }) => (
            <Pill key={text} text={`${count} ${t(text)}`} {...tone} />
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
            key={userId}
            empId={empId}
            month={page.monthOf(userId)}
            onMonth={(to) => page.moveMonth(userId, to)}
            today={page.today}
            revision={page.revision}
            onDatePress={(dateStr, existing) => page.edit({ dateStr, existing, empId, displayName: name })}
          />
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6, padding: 12 },
  words: { gap: 2 },
  apart: { justifyContent: 'space-between', rowGap: 2 },
  team: { paddingHorizontal: 10, paddingVertical: 6, borderRadius: 14, backgroundColor: tones.note.ground },
  calendar: { borderTopWidth: 1, borderColor: grey.line },
  line: { flexDirection: 'row', paddingHorizontal: 16 },
  rule: { width: 2, marginLeft: 6, marginRight: 8, backgroundColor: grey.border },
  place: { paddingVertical: 6 },
});

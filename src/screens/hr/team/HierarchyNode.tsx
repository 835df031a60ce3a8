import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { grey } from '@/components/forms/fields/fieldStyles';
import { Card } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { joined } from '@/utils/string';

import { StaffAvatar } from '../StaffAvatar';
import { tones } from '../tones';
import { layout, Words } from '../words';
import type { Reportee, TeamMonth } from './documents';
import type { EditTarget } from './EditAttendanceModal';
import { MemberCalendar } from './MemberCalendar';
import { monthCounts, type Chip } from './status';
import { TodayChip } from './TodayChip';
import type { Level, Line } from './useTree';

/** What the page tells every person of the tree. A new one draws all of them anew. */
export type TreePage = {
  today: string;
  counts?: TeamMonth;
  /** Nothing while the day has not been read. */
  chipOf: (empId: string | null) => Chip | undefined;
  select: (userId?: string) => void;
  toggle: (userId: string, level?: Level) => void;
  edit: (target: EditTarget) => void;
};

type Props = {
  person: Reportee;
  /** The people below. */
  level?: Level;
  /** Of the person whose calendar is open. */
  calendar?: { month: string; onMonth: (month: string) => void };
  page: TreePage;
};

/** A line of the tree, behind one rule for each level above it. */
export const TreeLine = memo(function TreeLine({
  depth,
  person,
  ...rest
}: Omit<Props, 'person'> & Omit<Line, 'key'>) {
  const { t } = useTranslation();
  return (
    <View style={styles.line}>
      {Array.from({ length: depth }, (_, above) => (
        <View key={above} style={styles.rule} />
      ))}
      <View style={[layout.fill, styles.place]}>
        {person ? <HierarchyNode person={person} {...rest} /> : <Words>{t('No further reportees')}</Words>}
      </View>
    </View>
  );
});

function HierarchyNode({ person, level, calendar, page }: Props) {
  const { t } = useTranslation();
  const { User, DescendantCount } = person;
  const userId = person.UserId ?? '';
  const empId = User?.EmployeeId ?? null;
  const name = User?.Employee?.FullName || User?.FullName || person.UserName || '—';
  const post = User?.Employee?.Designation;
  const { expanded = false, loading } = level ?? {};
  const isOpen = calendar !== undefined;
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
          <Press label={team} expanded={expanded} onPress={() => page.toggle(userId, level)}>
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
      {calendar && (
        <View style={styles.calendar}>
          <MemberCalendar
            key={userId}
            empId={empId}
            {...calendar}
            today={page.today}
            onDatePress={(dateStr) => page.edit({ dateStr, empId, displayName: name })}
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

import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Fact } from '@/components/ui/Fact';
import { ProgressBar } from '@/components/ui/ProgressBar';
import { SmallButton } from '@/components/ui/SmallButton';
import { useTheme } from '@/theme';
import { joined } from '@/utils/string';

import { Completion, progressColor } from '../Completion';
import type { Schedule } from '../documents';
import { ACCENT, LINE, layout } from '../layout';
import { NotesLine, StatusPill, StripedCard, TypePill, type RowProps } from '../rows';
import { notesOf, percentOf, STATUS_TONES, statusOf, toneFor } from '../status';
import { UserBubble } from '../UserBubble';
import { nameOf, timeSpan, written } from '../wording';
import { dateOf, type Item } from './planRows';

const MOST_FACES = 6;

type HeaderProps = {
  plan: Schedule;
  /** How many rows are loaded. */ held: number;
  onEdit?: () => void;
  onChat: () => void;
};

export function PlanHeader({ plan, held, onEdit, onChat }: HeaderProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const users = plan.Users ?? [];
  return (
    <View style={[cardStyle, layout.inset, styles.header]}>
      <View style={styles.band} />
      <View>
        <View style={layout.row}>
          <Text style={[Fonts.lmicro, Fonts.fw600, layout.caption, layout.fill]}>{t('Task Plan')}</Text>
          <TypePill type={plan.Type} />
        </View>
        <Text numberOfLines={2} style={[Fonts.lsmall, Fonts.bold, Fonts.textblue]}>
          {plan.Name || '—'}
        </Text>
        <Fact icon="calendar-outline" text={joined(' → ', written(plan.StartDate), written(plan.EndDate))} />
      </View>
      {plan.Notes ? (
        <Text numberOfLines={2} style={[Fonts.tiny, Fonts.textnumber]}>
          {plan.Notes}
        </Text>
      ) : null}
      {users.length > 0 && (
        <View style={layout.row}>
          <View style={styles.faces}>
            {users.slice(0, MOST_FACES).map((user) => (
              <View key={user.Id} style={styles.face}>
                <UserBubble userId={user.Id} name={nameOf(user)} />
              </View>
            ))}
            {users.length > MOST_FACES && (
              <View style={[layout.centre, styles.face, styles.more]}>
                <Text
                  style={[Fonts.microB, Fonts.bold, Fonts.textnumber]}
                >{`+${users.length - MOST_FACES}`}</Text>
              </View>
            )}
          </View>
          <Text style={[Fonts.tiny, layout.muted, layout.fill]}>
            {t(users.length === 1 ? '1 assignee' : '{{count}} assignees', { count: users.length })}
          </Text>
        </View>
      )}
      <Completion
        done={plan.CompletedCount ?? 0}
        total={plan.TaskCount || held}
        percent={percentOf(plan.CompletedCount, plan.TaskCount)}
      />
      <View style={layout.row}>
        {onEdit && (
          <View style={layout.fill}>
            <SmallButton quiet color={ACCENT} text="Edit" icon="create-outline" onPress={onEdit} />
          </View>
        )}
        <View style={layout.fill}>
          <SmallButton quiet color={ACCENT} text="Chat" icon="chatbubbles-outline" onPress={onChat} />
        </View>
      </View>
    </View>
  );
}

export function DayTitle({ day }: { day: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Text style={[Fonts.lmicro, Fonts.fw600, layout.caption, styles.day]}>
      {day ? `${t(written(day, 'dddd'))}, ${written(day)}` : t('No date')}
    </Text>
  );
}

/** An occurrence inside its plan, where the assignee tells the rows apart. */
export const AssigneeRow = memo(function AssigneeRow({ row, onPress }: RowProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const tone = toneFor(statusOf(row));
  const name = nameOf(row.User) || t('Unknown');
  const day = joined(', ', t(written(dateOf(row), 'ddd')), written(dateOf(row)));
  const count = row.Task?.Attachments?.length ?? 0;
  return (
    <StripedCard label={joined(', ', name, day)} tone={tone} onPress={() => onPress(row)}>
      <View style={layout.row}>
        <UserBubble userId={row.User?.Id} name={name} size={26} />
        <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, layout.fill]}>
          {name}
        </Text>
        <StatusPill tone={tone} />
      </View>
      <Fact icon="time-outline" text={joined('  ·  ', day, timeSpan(row.StartDateTime, row.EndDateTime))} />
      <NotesLine notes={notesOf(row)} />
      {count > 0 && <Fact icon="attach" text={t(count === 1 ? '1 file' : '{{count}} files', { count })} />}
    </StripedCard>
  );
});

export function UserCard({ user, tally }: Pick<Item & { kind: 'user' }, 'user' | 'tally'>) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { total, Completed, Progress, Overdue } = tally;
  const percent = percentOf(Completed, total);
  const color = progressColor(percent);
  const small = [Fonts.lmicro, Fonts.fw500];
  return (
    <View style={[cardStyle, layout.inset, layout.row]}>
      <UserBubble userId={user.Id} name={nameOf(user)} size={38} />
      <View style={[layout.fill, styles.facts]}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {nameOf(user)}
        </Text>
        {user.UserName && user.UserName !== nameOf(user) ? (
          <Text style={[small, layout.muted]}>{`@${user.UserName}`}</Text>
        ) : null}
        {total > 0 && (
          <>
            <View style={layout.wrap}>
              <Text style={[small, Fonts.textnumber]}>
                {t('{{done}}/{{total}} done', { done: Completed, total })}
              </Text>
              {Progress > 0 && (
                <Text style={[small, { color: STATUS_TONES.Progress.ink }]}>
                  {t('{{count}} in progress', { count: Progress })}
                </Text>
              )}
              {Overdue > 0 && (
                <Text style={[small, { color: STATUS_TONES.Overdue.ink }]}>
                  {t('{{count}} overdue', { count: Overdue })}
                </Text>
              )}
            </View>
            <ProgressBar completed={percent} bgcolor={color} />
          </>
        )}
      </View>
      <Text style={[Fonts.ssmall, Fonts.bold, Fonts.right, styles.percent, { color }]}>
        {total ? `${percent}%` : '—'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { marginTop: 12, paddingTop: 16, overflow: 'hidden' },
  band: { position: 'absolute', top: 0, left: 0, right: 0, height: 4, backgroundColor: ACCENT },
  faces: { flexDirection: 'row', paddingRight: 7 },
  face: { marginRight: -7 },
  more: { width: 28, height: 28, borderRadius: 14, backgroundColor: LINE },
  day: { marginHorizontal: 16, marginTop: 4, marginBottom: 8 },
  facts: { gap: 3 },
  percent: { minWidth: 40 },
});

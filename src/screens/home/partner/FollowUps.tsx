import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { term } from '@/translations';
import { colorOf, initialsOf } from '@/utils/avatar';
import { getMomentDate, toDate } from '@/utils/dates';
import { joined } from '@/utils/string';

import type { Open } from './open';
import { Section } from './Section';
import type { TodayFollowup } from './useFigures';

type Props = {
  followups: TodayFollowup[];
  waiting: boolean;
  /** Stands where nobody knows whether there are any. */
  retry?: () => unknown;
  open: Open;
};

export const FollowUps = memo(function FollowUps({ followups, waiting, retry, open }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const note = [Fonts.ltiny, { color: Colors.textGray400 }];
  return (
    <Section title="Today's Follow-ups" onViewAll={() => open('FollowUps')}>
      <View style={styles.card}>
        {waiting ? (
          <View style={styles.note}>
            <Spinner small />
            <Text style={note}>{t('Loading follow-ups...')}</Text>
          </View>
        ) : followups.length ? (
          followups.map((followup, at) => (
            <FollowUpRow key={followup.Id} followup={followup} isFirst={!at} onPress={open} />
          ))
        ) : retry ? (
          <View style={styles.note}>
            <Text role="alert" style={note}>
              {t('This could not be loaded')}
            </Text>
            <Press label={t('Try again')} onPress={retry}>
              <Text style={[Fonts.ltiny, Fonts.fw600, { color: Colors.textLink }]}>{t('Try again')}</Text>
            </Press>
          </View>
        ) : (
          <View style={styles.note}>
            <Text style={note}>{t('No follow-ups scheduled for today')}</Text>
          </View>
        )}
      </View>
    </Section>
  );
});

const timeOf = (start: string | null) => getMomentDate(toDate(start), 'hh:mm a') ?? '';

type RowProps = { followup: TodayFollowup; isFirst: boolean; onPress: Open };

const FollowUpRow = memo(function FollowUpRow({ followup, isFirst, onPress }: RowProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { Id, Lead, Contact, Notes, Type, StartDate, Status } = followup;
  const name = Lead?.Contact?.FullName || Contact?.FullName || '';
  const about = Notes || t(term(Type));
  const time = timeOf(StartDate);
  const done = Status === 'Completed';
  return (
    <Press
      label={joined(', ', name, about, time, done && t('Completed')) || t('Follow-up')}
      onPress={() => onPress('FollowupView', { Id, Lead })}
      style={[styles.row, !isFirst && styles.line]}
    >
      <View style={[styles.avatar, { backgroundColor: colorOf(name) }]}>
        <Text style={[Fonts.ltiny, Fonts.semibold, Fonts.white]}>{initialsOf(name)}</Text>
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>
          {name}
        </Text>
        <Text numberOfLines={1} style={[Fonts.tiny, { color: Colors.textGray400 }]}>
          {about}
        </Text>
      </View>
      <View style={done && [styles.done, { backgroundColor: '#DDF5E6' }]}>
        <Text style={[Fonts.tiny, Fonts.fw500, { color: done ? '#1B7A45' : Colors.textLink }]}>{time}</Text>
      </View>
    </Press>
  );
});

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    borderRadius: 18,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  note: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, minHeight: 68 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 68, paddingHorizontal: 14 },
  line: { borderTopWidth: 1, borderTopColor: '#EEF1F8' },
  avatar: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1 },
  done: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: 12 },
});

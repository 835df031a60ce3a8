import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { getAvatarUrl } from '@/components/shell/avatar';
import { RoundPicture } from '@/components/shell/RoundPicture';
import { cardStyle } from '@/components/ui/Card';
import { List } from '@/components/ui/List';
import { Page } from '@/components/ui/Page';
import { useDay } from '@/hooks/useDay';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { calendarTime } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { StatusPill } from '../shared/StatusPill';
import { MYLEADHISTORYS, type HistoryEntry } from './documents';
import { captionOf, valueLines, type ValueLine } from './valueLines';

/** Fields that hold one of the server's fixed words. */
const terms = new Set(['ProductType', 'StatusReason', 'Vertical']);

/** Who changed what in a lead, newest first. */
export default function HistoryView({ route }: ScreenProps<'HistoryView'>) {
  const { bottom } = useSafeAreaInsets();
  const { rows: entries, ...read } = useRead(MYLEADHISTORYS, {
    Filters: {
      Conditions: [`LeadId,=,${route.params.leadId}`],
      Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
    },
  });
  return (
    <Page title="History" read={read} empty="You have no histories." fixed>
      <List
        data={entries}
        keyExtractor={({ Id }) => Id}
        renderItem={({ item, index }) => <Entry entry={item} isLast={index === entries.length - 1} />}
        contentContainerStyle={{ ...styles.list, paddingBottom: Math.max(bottom, 16) }}
      />
    </Page>
  );
}

const Entry = memo(function Entry({ entry, isLast }: { entry: HistoryEntry; isLast: boolean }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { UserId, User, Value, CreatedAt } = entry;
  // "Today at …" becomes "Yesterday at …".
  useDay();
  const who = User?.UserName ? `${User.UserName.toUpperCase()} (${User.Role ?? ''})` : t('Former user');
  const lines = valueLines(Value);
  return (
    <View style={styles.entry}>
      <View style={styles.left}>
        <Avatar key={UserId} userId={UserId} />
        {!isLast && <View style={[styles.thread, { backgroundColor: Colors.mediumblue }]} />}
      </View>
      <View style={[cardStyle, styles.card]}>
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{who}</Text>
        {lines.length > 0 && (
          <View style={[styles.values, { borderColor: Colors.skyblue }]}>
            {lines.map((line, at) => (
              <Line key={at} line={line} />
            ))}
          </View>
        )}
        <Text style={[Fonts.tiny, Fonts.right, { color: Colors.textGray400 }]}>
          {calendarTime(CreatedAt, t, 'MM/DD/YYYY')}
        </Text>
      </View>
    </View>
  );
});

/** One recorded value under the name of its field, or the name of a record above its values. */
function Line({ line: { key, text, indent, isRecord } }: { line: ValueLine }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const caption = t(captionOf(key));
  if (isRecord)
    return <Text style={[Fonts.tiny, Fonts.fw600, Fonts.link, { marginLeft: indent }]}>{caption}</Text>;
  return (
    <View style={[styles.line, { marginLeft: indent }]}>
      <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>{caption}:</Text>
      {key === 'Status' ? (
        <StatusPill status={text} />
      ) : (
        <Text selectable style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, styles.value]}>
          {terms.has(key) ? t(term(text)) : text}
        </Text>
      )}
    </View>
  );
}

function Avatar({ userId }: { userId: string | null }) {
  const { Colors } = useTheme();
  const [uri] = useState(() => getAvatarUrl({ Id: userId }, true));
  return (
    <RoundPicture
      uri={uri}
      size={47}
      style={{ ...styles.picture, borderColor: Colors.mediumblue, backgroundColor: Colors.white }}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: 16, paddingTop: 16 },
  entry: { flexDirection: 'row', gap: 10 },
  left: { width: 50, alignItems: 'center' },
  picture: { borderWidth: 2 },
  thread: { flex: 1, width: 2 },
  card: { flex: 1, gap: 8, marginBottom: 14 },
  values: { gap: 6, paddingTop: 10, borderTopWidth: 1 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  value: { flexShrink: 1 },
});

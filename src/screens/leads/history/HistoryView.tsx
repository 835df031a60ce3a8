import { useQuery } from '@apollo/client/react';
import { FlashList } from '@shopify/flash-list';
import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { getAvatarUrl } from '@/components/shell/avatar';
import { RoundPicture } from '@/components/shell/RoundPicture';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { failureOf } from '@/graphql/failure';
import { useTheme } from '@/theme';
import { calendarTime } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';

import { MYLEADHISTORYS, type HistoryEntry } from './documents';
import { valueLines } from './valueLines';

/** Who changed what in a lead, newest first. */
export default function HistoryView({ route }: ScreenProps<'HistoryView'>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { data, loading, error, refetch } = useQuery(MYLEADHISTORYS, {
    variables: {
      Filters: {
        Conditions: [`LeadId,=,${route.params.leadId}`],
        Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
      },
    },
    notifyOnNetworkStatusChange: true,
  });
  const entries = data?.MyLeadHistorys?.LeadHistorys ?? [];
  if (failureOf(error) && !entries.length) {
    return <LoadError onRetry={refetch} busy={loading} />;
  }

  return (
    <View style={[styles.page, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName="History" />
      {loading && !entries.length ? (
        <View style={styles.page}>
          <ActivityInd />
        </View>
      ) : entries.length ? (
        <FlashList
          data={entries}
          keyExtractor={({ Id }) => Id}
          renderItem={({ item }) => <Entry entry={item} />}
          contentContainerStyle={{ ...styles.list, paddingBottom: Math.max(bottom, 16) }}
        />
      ) : (
        <View style={styles.nothing}>
          <EmptyState message={t('You have no histories.')} />
        </View>
      )}
    </View>
  );
}

const Entry = memo(function Entry({ entry }: { entry: HistoryEntry }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { UserId, User, Value, CreatedAt } = entry;
  const who = User ? `${(User.UserName ?? '').toUpperCase()} (${User.Role ?? ''})` : t('Former user');
  return (
    <View style={styles.entry}>
      <View style={styles.left}>
        <Avatar key={UserId} userId={UserId} />
      </View>
      <View style={[styles.card, { backgroundColor: Colors.mediumblue }]}>
        <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{who}</Text>
        {valueLines(Value).map(({ key, text, indent }, at) => (
          <Text key={at} style={[Fonts.tiny, Fonts.textblue, { marginLeft: indent }]}>
            <Text style={Fonts.bold}>{key}:</Text> {text}
          </Text>
        ))}
        <Text style={[Fonts.lmicro, Fonts.fw300, Fonts.textnumber, Fonts.right]}>
          {calendarTime(CreatedAt)}
        </Text>
      </View>
    </View>
  );
});

function Avatar({ userId }: { userId: string | null }) {
  const { Colors } = useTheme();
  const [uri] = useState(() => getAvatarUrl({ Id: userId }, true));
  return <RoundPicture uri={uri} size={47} style={{ ...styles.picture, borderColor: Colors.mediumblue }} />;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { paddingHorizontal: 16, paddingTop: 16 },
  nothing: { flex: 1, justifyContent: 'center' },
  entry: { flexDirection: 'row', gap: 10, marginBottom: 16 },
  left: { width: 50 },
  picture: { borderWidth: 2, backgroundColor: '#fff' },
  card: { flex: 1, gap: 4, padding: 12, borderRadius: 6 },
});

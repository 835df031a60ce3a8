import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { getMomentDate } from '@/utils/dates';

import { dial } from '@/utils/contactLinks';
import { DueTag } from '../DueTag';
import type { ListedFollowup } from '../shared/documents';

type Props = {
  followup: ListedFollowup;
  name: string;
  mobile: string;
  open: (followup: ListedFollowup) => void;
};

/** One follow-up: whom to call, how it stands, and when it is planned. */
export const TableItem = memo(function TableItem({ followup, name, mobile, open }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { Status, Type, StartDate } = followup;
  const planned = `${Type ?? ''} | ${getMomentDate(StartDate, 'MMM Do, h:mm a') ?? ''}`;
  const isDone = Status === 'Completed';

  return (
    <View style={[styles.card, { backgroundColor: Colors.white }]}>
      <Press
        label={[name, `Status: ${Status}`, planned].filter(Boolean).join(', ')}
        onPress={() => open(followup)}
        style={styles.body}
      >
        <View style={styles.top}>
          <LeadAvatar name={name} />
          <View style={styles.who}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{name}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{mobile}</Text>
          </View>
        </View>
        <View style={[styles.facts, { borderColor: Colors.skyblue }]}>
          <View style={styles.line}>
            <Text
              style={[
                Fonts.tiny,
                Fonts.fw600,
                styles.status,
                isDone ? [Fonts.textblue, { backgroundColor: Colors.secondary }] : styles.open,
              ]}
            >
              {t('Status')}: {Status}
            </Text>
            <DueTag followup={followup} />
          </View>
          <Text style={[Fonts.tiny, Fonts.textblue, Fonts.center]}>{planned}</Text>
        </View>
      </Press>
      <View style={styles.actions}>
        {mobile ? (
          <Press label={t('Call {{name}}', { name })} onPress={() => dial(mobile)} style={styles.action}>
            <View style={[styles.disc, { backgroundColor: Colors.shadowmediumblue }]}>
              <Ionicons name="call" size={17} color={Colors.altprimary} />
            </View>
          </Press>
        ) : null}
        <Press label={`${t('Edit')} ${name}`} onPress={() => open(followup)} style={styles.action}>
          <View style={[styles.disc, { backgroundColor: Colors.secondary }]}>
            <Ionicons name="pencil" size={16} color={Colors.textGray800} />
          </View>
        </Press>
      </View>
    </View>
  );
});

function LeadAvatar({ name }: { name: string }) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={[styles.avatar, { backgroundColor: Colors.shadowmediumblue }]}>
      <Text style={[Fonts.small, Fonts.fw600, { color: Colors.altprimary }]}>
        {name.trim().charAt(0).toUpperCase()}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 12, borderRadius: 16, boxShadow: '0 4px 16px rgba(8, 31, 69, 0.08)' },
  body: { padding: 14, gap: 12 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44, paddingRight: 92 },
  avatar: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  who: { flex: 1 },
  facts: { gap: 8, paddingTop: 10, borderTopWidth: 1 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 8 },
  status: { paddingHorizontal: 10, paddingVertical: 2, borderRadius: 8, overflow: 'hidden' },
  open: { color: '#007bff' },
  actions: { position: 'absolute', top: 14, right: 8, flexDirection: 'row' },
  action: { alignItems: 'center' },
  disc: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 18 },
});

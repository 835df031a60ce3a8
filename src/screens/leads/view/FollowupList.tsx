import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import { term } from '@/translations';
import { getMomentDate } from '@/utils/dates';

import { StatusPill } from '../shared/StatusPill';

type Words = string | null;
type Followup = {
  Id: string;
  Type?: Words;
  Status?: Words;
  CreatedAt?: Words;
  Notes?: Words;
  CreatedBy?: { UserName?: Words } | null;
};

/** What was planned and said lately. */
export function FollowupList({ followups }: { followups?: readonly Followup[] | null }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const grey = { color: Colors.textGray400 };
  return (
    <View>
      {followups?.map(({ Id, Type, Status, CreatedAt, Notes, CreatedBy }, index) => (
        <View key={Id} style={[styles.entry, index > 0 && styles.parted]}>
          <View style={[styles.dot, { backgroundColor: Colors.secondary }]} />
          <View style={styles.texts}>
            <View style={styles.line}>
              <Text
                numberOfLines={1}
                style={[Fonts.ltiny, Fonts.fw600, styles.title, { color: Colors.textLink }]}
              >
                {t(term(Type || Status || 'Follow-up'))}
              </Text>
              <Text style={[Fonts.tiny, grey]}>{getMomentDate(CreatedAt, 'DD MMM YYYY') ?? ''}</Text>
            </View>
            {Notes ? (
              <Text numberOfLines={3} style={[Fonts.ltiny, Fonts.textblue]}>
                {Notes}
              </Text>
            ) : null}
            {Boolean(Status || CreatedBy?.UserName) && (
              <View style={styles.line}>
                <StatusPill status={Status} />
                {CreatedBy?.UserName ? (
                  <Text style={[Fonts.tiny, grey]}>{t('by {{name}}', { name: CreatedBy.UserName })}</Text>
                ) : null}
              </View>
            )}
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', gap: 10, paddingVertical: 12 },
  parted: { borderTopWidth: 1, borderTopColor: 'rgba(8, 31, 69, 0.07)' },
  dot: { width: 8, height: 8, marginTop: 5, borderRadius: 4 },
  texts: { flex: 1, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
});

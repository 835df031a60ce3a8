import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { calendarTime, getMomentDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';

import { dial } from '@/utils/contactLinks';
import { DueTag } from '../DueTag';
import { DELETEMYFOLLOWUP, type LeadFollowup } from './documents';

type Props = {
  model: LeadFollowup;
  /** Reloads the list that the row stands in. */
  refetch: () => unknown;
};

/** One follow-up of a lead: who carries it out, how it stands, and when it is planned. */
export const LineItem = memo(function LineItem({ model, refetch }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const [remove, loading] = useSave(DELETEMYFOLLOWUP);
  const { Id, Owner, Status, Type, StartDate } = model;
  if (!Owner) return null;

  const name = Owner.UserName ?? '';
  const executive = name.charAt(0).toUpperCase() + name.slice(1);
  const planned = [Type, getMomentDate(StartDate, 'MMM Do, h:mm a')].filter(Boolean).join(' · ');

  const handleCall = () => dial(Owner.Mobile);
  const handleDelete = async () => {
    if (!(await remove({ Input: { Id } })).ok) return;
    showMessage({ message: 'Followup deleted successfully', type: 'success' });
    await refetch();
  };

  return (
    <View style={[styles.card, { backgroundColor: Colors.white }]}>
      <Press
        label={[executive, planned, Status].filter(Boolean).join(', ')}
        onPress={() => nav.navigate('FollowupView', { Id, Lead: model })}
        style={styles.body}
      >
        <View style={styles.top}>
          <View style={[styles.clock, { backgroundColor: Colors.shadowmediumblue }]}>
            <Ionicons name="time-outline" size={20} color={Colors.altprimary} />
          </View>
          <View style={styles.who}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{executive}</Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{Owner.Mobile}</Text>
          </View>
          <Text style={[Fonts.lmicro, Fonts.fw300, Fonts.textnumber, Fonts.right, styles.when]}>
            {calendarTime(model.CreatedAt)}
          </Text>
        </View>
        {planned ? (
          <View style={styles.planned}>
            <Text style={[Fonts.tiny, Fonts.textblue]}>{planned}</Text>
            <DueTag followup={model} />
          </View>
        ) : null}
      </Press>
      <View style={[styles.bottom, { borderColor: Colors.skyblue }]}>
        <View style={[styles.chip, { backgroundColor: Colors.shadowmediumblue }]}>
          <Text style={[Fonts.tiny, Fonts.fw500, { color: Colors.altprimary }]}>{Status}</Text>
        </View>
        <Press label={t('Call {{name}}', { name: executive })} onPress={handleCall} style={styles.icon}>
          <Ionicons name="call-outline" size={20} color={Colors.altprimary} />
        </Press>
        <Press
          label={t('Delete')}
          onPress={handleDelete}
          disabled={loading}
          busy={loading}
          style={styles.icon}
        >
          <Ionicons name="trash-outline" size={20} color={Colors.error} />
        </Press>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { marginBottom: 12, borderRadius: 16, boxShadow: '0 4px 16px rgba(8, 31, 69, 0.06)' },
  body: { gap: 10, padding: 14 },
  top: { flexDirection: 'row', gap: 12, alignItems: 'flex-start' },
  clock: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  who: { flex: 1 },
  when: { maxWidth: '48%', paddingTop: 3 },
  planned: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  bottom: { flexDirection: 'row', alignItems: 'center', marginHorizontal: 14, borderTopWidth: 1 },
  chip: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: 10, marginRight: 'auto' },
  icon: { alignItems: 'center' },
});

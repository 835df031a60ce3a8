import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useDay } from '@/hooks/useDay';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { dial } from '@/utils/contactLinks';
import { calendarTime } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { joined } from '@/utils/string';

import { DueTag } from '../DueTag';
import { coloursOf, Plan, usePlanned } from '../Plan';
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
  const [remove, loading] = useSave(DELETEMYFOLLOWUP, {
    // The row goes at once, also when its list cannot be read again.
    update: (cache) => cache.evict({ id: cache.identify(model) }),
  });
  const planned = usePlanned(model);
  // "Today at …" becomes "Yesterday at …".
  useDay();
  const { Id, Owner } = model;
  if (!Owner) return null;

  const name = Owner.UserName ?? '';
  const executive = name.charAt(0).toUpperCase() + name.slice(1);
  const status = t(term(model.Status));

  const handleCall = () => dial(Owner.Mobile);
  const handleDelete = async () => {
    if (!(await remove({ Input: { Id } })).ok) return;
    showMessage({ message: t('Followup deleted successfully'), type: 'success' });
    await refetch();
  };

  return (
    <View style={[cardStyle, styles.card]}>
      <Press
        label={joined(', ', executive, planned, status)}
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
          <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.right, styles.when]}>
            {calendarTime(model.CreatedAt, t)}
          </Text>
        </View>
        <Plan followup={model} />
      </Press>
      <View style={[styles.bottom, { borderColor: Colors.skyblue }]}>
        <View style={styles.tags}>
          {status ? <Pill text={status} {...coloursOf(model.Status)} /> : null}
          <DueTag followup={model} />
        </View>
        <Press label={t('Call {{name}}', { name: executive })} onPress={handleCall} style={styles.icon}>
          <View style={[styles.disc, { backgroundColor: Colors.shadowmediumblue }]}>
            <Ionicons name="call" size={17} color={Colors.altprimary} />
          </View>
        </Press>
        <Press
          label={t('Delete')}
          onPress={handleDelete}
          disabled={loading}
          busy={loading}
          style={styles.icon}
        >
          <View style={[styles.disc, { backgroundColor: Colors.lightOrange }]}>
            <Ionicons name="trash-outline" size={18} color={Colors.error} />
          </View>
        </Press>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { gap: 0, marginBottom: 12, padding: 0 },
  body: { gap: 10, padding: 14 },
  top: { flexDirection: 'row', gap: 12, alignItems: 'flex-start' },
  clock: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  who: { flex: 1 },
  when: { maxWidth: '48%', paddingTop: 3 },
  bottom: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 14,
    paddingVertical: 4,
    borderTopWidth: 1,
  },
  tags: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  disc: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 18 },
  icon: { alignItems: 'center' },
});

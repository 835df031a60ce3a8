import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Avatar } from '@/components/ui/Avatar';
import { cardStyle } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { colorOf } from '@/utils/avatar';
import { dial } from '@/utils/contactLinks';
import { joined } from '@/utils/string';

import { DueTag } from '../DueTag';
import { coloursOf, Plan, usePlanned } from '../Plan';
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
  const planned = usePlanned(followup);
  const status = `${t('Status')}: ${t(term(followup.Status))}`;
  const { ground, ink } = coloursOf(followup.Status);

  return (
    <View style={[cardStyle, styles.card]}>
      <Press wordy label={joined(', ', name, status, planned)} onPress={() => open(followup)}>
        <View style={styles.top}>
          <Avatar letters={name.trim().charAt(0).toUpperCase()} ground={colorOf(name)} size={40} />
          <View style={styles.who}>
            <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{name}</Text>
            <Text style={[Fonts.ltiny, { color: Colors.darkshadow }]}>{mobile}</Text>
          </View>
        </View>
        <LinearGradient
          colors={[Colors.white, ground]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1.6, y: 0 }}
          style={styles.facts}
        >
          <View style={styles.line}>
            <Pill text={status} ink={ink} ground={ground} />
            <DueTag followup={followup} />
          </View>
          <Plan followup={followup} />
        </LinearGradient>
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

const styles = StyleSheet.create({
  card: { gap: 0, marginBottom: 12, padding: 0, overflow: 'hidden' },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 68,
    padding: 14,
    paddingBottom: 10,
    paddingRight: 100,
  },
  who: { flex: 1 },
  facts: { gap: 8, paddingHorizontal: 14, paddingTop: 10, paddingBottom: 12 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  actions: { position: 'absolute', top: 14, right: 8, flexDirection: 'row' },
  action: { alignItems: 'center' },
  disc: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 18 },
});

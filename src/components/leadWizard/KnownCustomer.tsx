import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Avatar } from '@/components/ui/Avatar';
import { Fact } from '@/components/ui/Fact';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { initialsOf } from '@/utils/avatar';
import { writeDay } from '@/utils/dates';
import { useMe } from '@/utils/me';

import { contactOf, type WithRecord } from './customer';
import { isAdvisor } from './leadInput';

/** Who a known customer is, in place of the fields that would ask it, and where a mistake in it is put right. */
export function KnownCustomer({ getState }: { getState: () => WithRecord }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const me = useMe();
  const { SelectedContact: record } = getState();
  if (!record) return null;
  const { FullName, Mobile, Pan, DoB } = contactOf(record);

  return (
    <View style={[styles.card, { borderColor: Colors.skyblue }]}>
      <View style={styles.row}>
        <Avatar letters={initialsOf(FullName).charAt(0)} />
        <View style={styles.words}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{FullName || t('Unnamed')}</Text>
          <View style={styles.facts}>
            <Fact icon="call-outline" text={Mobile} />
            <Fact icon="card-outline" text={Pan} />
            <Fact icon="calendar-outline" text={DoB && writeDay(DoB)} />
          </View>
        </View>
        <Ionicons name="lock-closed" size={16} color={Colors.shadowlightblue} aria-hidden />
      </View>
      {isAdvisor(me) && (
        <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>
          {t('To correct the name, use “Edit Prospect”; for all else, “Personal Details” of a lead.')}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 10,
    marginBottom: 16,
    padding: 14,
    borderWidth: 1,
    borderRadius: 16,
    backgroundColor: palette.lightblue,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 4 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2 },
});

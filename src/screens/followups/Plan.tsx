import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { statusColours } from '@/screens/leads/shared/StatusPill';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { term } from '@/translations';
import { getMomentDate } from '@/utils/dates';
import { joined } from '@/utils/string';

import type { Planned } from './due';

const icons = new Map<unknown, IconName>([
  ['Call', 'call-outline'],
  ['Meeting', 'people-outline'],
  ['Visit', 'walk-outline'],
  ['Email', 'mail-outline'],
  ['WhatsApp', 'logo-whatsapp'],
  ['Document Collection', 'document-text-outline'],
]);

const likes = new Map([
  ['Completed', 'success'],
  ['Rescheduled', 'pending'],
]);

/** Follow-ups wear the colours of leads that stand as they do. */
export const coloursOf = (status?: string | null) => statusColours(likes.get(status ?? '') ?? status ?? '');

type Followup = Planned & { Type?: string | null };

/** What is planned and for when: "Call | Jan 5th, 3:30 pm". */
export function usePlanned({ Type, StartDate }: Followup): string {
  const { t } = useTranslation();
  return joined(' | ', Type && t(term(Type)), getMomentDate(StartDate, 'MMM Do, h:mm a'));
}

/** The same behind the sign of its kind. */
export function Plan({ followup }: { followup: Followup }) {
  const { Colors, Fonts } = useTheme();
  const planned = usePlanned(followup);
  if (!planned) return null;
  return (
    <View style={styles.line}>
      <Ionicons name={icons.get(followup.Type) ?? 'calendar-outline'} size={16} color={Colors.textLink} />
      <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, styles.words]}>{planned}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flexShrink: 1 },
});

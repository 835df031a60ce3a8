import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { short, term } from '@/translations';

export type FieldRow = {
  label: string;
  value?: string | number | null;
  icon?: IconName;
  /** The value is one of the server's fixed words, and is shown in the user's language. */
  isTerm?: boolean;
};
export type Tint = { box: string; fg: string };

export const TINTS = {
  blue: { box: '#EAF3FE', fg: '#2F6FED' },
  green: { box: '#E9F8EF', fg: '#149E5C' },
  purple: { box: '#F1EDFB', fg: '#7C5CD6' },
  amber: { box: '#FDF3DA', fg: '#B4690E' },
} satisfies Record<string, Tint>;

/** Lets mail addresses and paths of names go on in the next line after a "@" or a dot, not anywhere. */
const breakable = (text: string) => text.replace(/@|\.(?=[a-z])/gi, '$&\u200B');

/** What two lines of half the width would cut short, such as a note, has a line of its own. */
const isLong = ({ value }: FieldRow) => String(value).length > 28;

/** What is known, two to a line. Rows without a value are left out. */
export function KeyGrid({ fields, tint = TINTS.blue }: { fields?: readonly FieldRow[] | null; tint?: Tint }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const rows = fields?.filter(({ value }) => value !== null && value !== undefined && value !== '') ?? [];
  if (!rows.length) {
    return <Text style={[Fonts.ltiny, { color: Colors.textGray400 }]}>{t('No details captured yet.')}</Text>;
  }
  const lines = rows.reduce<FieldRow[][]>((found, row) => {
    const last = found.at(-1);
    if (last?.length === 1 && !isLong(row) && last.every((other) => !isLong(other))) last.push(row);
    else found.push([row]);
    return found;
  }, []);
  return (
    <View style={[styles.box, { backgroundColor: tint.box }]}>
      {lines.map((line, index) => (
        <View key={line[0]?.label} style={[styles.line, index > 0 && styles.parted]}>
          {line.map(({ label, value, isTerm, icon = 'ellipse-outline' }) => (
            <View key={label} style={styles.field}>
              <View style={styles.label}>
                <View style={[styles.badge, { backgroundColor: Colors.white }]}>
                  <Ionicons name={icon} size={13} color={tint.fg} />
                </View>
                <Text numberOfLines={2} style={[Fonts.tiny, styles.words, { color: Colors.textGray400 }]}>
                  {t(short(label))}
                </Text>
              </View>
              <Text numberOfLines={2} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>
                {isTerm ? t(term(String(value))) : breakable(String(value))}
              </Text>
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: 14, paddingHorizontal: 12 },
  line: { flexDirection: 'row', gap: 10, paddingVertical: 12 },
  parted: { borderTopWidth: 1, borderTopColor: 'rgba(8, 31, 69, 0.07)' },
  field: { flex: 1, gap: 4 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  badge: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1 },
});

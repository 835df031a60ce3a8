import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { hexToRgbA, useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { avatarColor, initialsOf } from '@/utils/avatar';

import { chosenGround, grey } from '../fields/fieldStyles';

const shades = [
  palette.primary,
  palette.leaf,
  palette.orange500,
  palette.violet500,
  palette.amber500,
  palette.cyan500,
  palette.red500,
  palette.sky500,
] as const;

type Props = {
  item: unknown;
  /** The title and what stands below it. */
  parts: string[];
  chosen: boolean;
  multi?: boolean;
  /** Reached with the arrow keys. */
  reached?: boolean;
  onPress: () => void;
};

/** An entry of a searched list: a card with the title's initials. */
export const Row = memo(function Row({
  parts: [title = '', ...more],
  chosen,
  multi,
  reached,
  onPress,
}: Props) {
  const { Colors, Fonts } = useTheme();
  const color = avatarColor(title, shades);
  return (
    <Press
      label={[title, ...more].join(', ')}
      role={multi ? 'checkbox' : 'option'}
      checked={multi ? chosen : undefined}
      selected={multi ? undefined : chosen}
      onPress={onPress}
      style={[
        styles.card,
        { backgroundColor: Colors.white },
        chosen && { backgroundColor: chosenGround, borderColor: Colors.secondary },
        reached && { borderColor: Colors.primary, boxShadow: `0 0 0 2px ${hexToRgbA(Colors.primary, 0.25)}` },
      ]}
    >
      <View style={styles.content}>
        <View style={[styles.avatar, { backgroundColor: hexToRgbA(color, 0.14) }]}>
          <Text style={[Fonts.ssmall, Fonts.bold, { color }]}>{initialsOf(title)}</Text>
        </View>
        <View style={styles.texts}>
          <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{title}</Text>
          {more.length > 0 && (
            <View style={styles.more}>
              {more.map((part, at) => (
                <Text key={at} style={[Fonts.tiny, styles.pill, chosen && styles.chosenPill]}>
                  {part}
                </Text>
              ))}
            </View>
          )}
        </View>
        {chosen && <Ionicons name="checkmark-circle-sharp" size={22} color={Colors.success} />}
      </View>
    </Press>
  );
}, isSameRow);

/** The texts and the tap follow from the record, so new ones alone draw nothing. */
function isSameRow(one: Props, other: Props) {
  return one.item === other.item && one.chosen === other.chosen && one.reached === other.reached;
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginBottom: 8,
    padding: 12,
    borderWidth: 1,
    borderColor: grey.line,
    borderRadius: 14,
  },
  content: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  avatar: { width: 40, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 4 },
  more: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  pill: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
    overflow: 'hidden',
    color: '#475569',
    backgroundColor: grey.ground,
  },
  chosenPill: { backgroundColor: 'rgba(64,183,105,0.10)' },
});

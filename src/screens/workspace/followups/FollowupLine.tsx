import { useApolloClient } from '@apollo/client/react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { alpha, Icon, INK, MUTED } from '@/theme/workspace';
import { joined } from '@/utils/string';

import { useWorkspace } from '../frame/useWorkspace';
import { Chip } from '../shared/Chip';
import type { Stops } from '../shared/Gradient';
import { SLATE } from '../shared/styles';
import { CONTACT_FOLLOWUPS } from './documents';
import { NameAvatar } from './NameAvatar';
import type { FollowupRow } from './rows';

type Props = {
  row: FollowupRow;
  accent: string;
  /** In place of the start and the feedback: when it is due. */
  due?: { text: string; color: string };
  colors?: Stops;
  style?: StyleProp<ViewStyle>;
};

/** One follow-up of a list. A tap opens its editor. */
export function FollowupLine({ row, accent, due, colors, style }: Props) {
  const { Fonts } = useTheme();
  const { open } = useWorkspace();
  const { name, ref: type, statusLabel } = row;
  const when = due ?? { text: row.createdAt, color: accent };
  const feedback = due ? '' : row.feedback;
  const { cache } = useApolloClient();
  const edit = () => {
    // The list passes by the cache, where the editor finds the newest record.
    cache.writeQuery({
      query: CONTACT_FOLLOWUPS,
      variables: { Filters: { Conditions: [`Id,=,${row.id}`] } },
      data: { MyFollowups: { Count: 1, Followups: [row.raw] } },
    });
    open('ProspectDetail', { prospect: row });
  };
  const tint = { backgroundColor: alpha(accent, 0.08) };
  return (
    <Press
      label={joined(', ', name, type, when.text, statusLabel, feedback)}
      onPress={edit}
      style={[styles.row, style]}
    >
      <NameAvatar name={name} colors={colors} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, { color: INK }]}>
          {name}
        </Text>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[Fonts.tiny, styles.words, { color: SLATE }]}>
            {type}
          </Text>
          <Chip text={statusLabel} color={accent} bg={tint.backgroundColor} />
        </View>
        <Text style={[Fonts.tiny, Fonts.fw500, { color: when.color }]}>{when.text}</Text>
        {!!feedback && (
          <View style={[styles.pill, styles.line, styles.feedback, tint]}>
            <Icon name="message-circle" size={11} color={accent} />
            <Text numberOfLines={1} style={[Fonts.micro, Fonts.fw500, { color: accent }]}>
              {feedback}
            </Text>
          </View>
        )}
      </View>
      <Icon name="chevron-right" color={MUTED} />
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  pill: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 10 },
  feedback: { alignSelf: 'flex-start', maxWidth: '100%', marginTop: 4 },
});

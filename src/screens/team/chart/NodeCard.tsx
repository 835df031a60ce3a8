import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';
import { term } from '@/translations';

import { MemberAvatar, nameOf, titleOf } from './Avatar';
import type { Member } from './documents';
import { getRoleColor } from './roleColors';
import type { Entry } from './tree';

type Props = {
  member: Member;
  entry?: Entry;
  /** The root can always be opened. A search result has a stronger edge and answers while it loads. */
  place: 'root' | 'tree' | 'found';
  onOpen: () => void;
  onToggle: () => void;
};

/** A person in the colours of their role. */
export function NodeCard({ member, entry, place, onOpen, onToggle }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { color, tint } = getRoleColor(member.User?.Role);
  const found = place === 'found';
  const resting = !found && entry?.loading;
  const below = member.DescendantCount ?? 0;
  const name = nameOf(member);
  const title = t(term(titleOf(member)));

  return (
    <View
      style={[
        styles.card,
        { backgroundColor: tint, borderColor: color + (found ? '55' : '28') },
        resting && styles.resting,
      ]}
    >
      <Press wordy label={`${name}, ${title}`} onPress={onOpen} disabled={resting} style={styles.person}>
        <MemberAvatar member={member} size={found ? 34 : 36} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
            {name}
          </Text>
          <Text numberOfLines={1} style={[Fonts.tiny, Fonts.textnumber]}>
            {member.UserName}
          </Text>
          <View style={styles.badges}>
            <Pill text={title} ink={color} />
            {member.User?.PosId ? (
              <Text style={[Fonts.microB, Fonts.textnumber]}>{`#${member.User.PosId}`}</Text>
            ) : null}
          </View>
        </View>
        {below > 0 && <Pill text={String(below)} ink={color} />}
      </Press>
      {(below > 0 || place === 'root') && (
        <Press
          label={t('Team of {{name}}', { name })}
          expanded={entry?.expanded ?? false}
          disabled={resting}
          onPress={onToggle}
          style={[styles.toggle, { borderColor: `${color}20`, backgroundColor: `${color}08` }]}
        >
          {entry?.loading ? (
            <Spinner small color={color} />
          ) : (
            <Ionicons
              name={entry?.expanded ? 'chevron-down' : 'chevron-forward'}
              size={18}
              color={entry?.expanded ? color : Colors.grey}
            />
          )}
        </Press>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', borderWidth: 1, borderRadius: 16, overflow: 'hidden' },
  resting: { opacity: 0.7 },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10, opacity: 1 },
  words: { flex: 1 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, marginTop: 3 },
  toggle: { alignItems: 'center', borderLeftWidth: 1, opacity: 1 },
});

import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { alpha, Icon, INK, MUTED, ORANGE, type IconName } from '@/theme/workspace';

import { NameAvatar } from '../followups/NameAvatar';
import { useWorkspace } from '../frame/useWorkspace';
import { call } from '../shared/reach';
import { card, SLATE } from '../shared/styles';
import type { Prospect } from './documents';

/** In the full list a card says more, and a tap on it edits the prospect. */
export const ProspectCard = memo(function ProspectCard({
  prospect,
  listed,
}: {
  prospect: Prospect;
  listed?: boolean;
}) {
  const { Fonts } = useTheme();
  const { open } = useWorkspace();
  const { FullName, Mobile, District, Email, ProfessionType } = prospect;
  const name = FullName || 'Unnamed';
  const count = prospect.FollowupCount ?? 0;
  const facts = (listed ? [Mobile, District, Email] : [Mobile || '—', ProfessionType]).filter(Boolean);

  const followUp = () =>
    count > 0
      ? open('ContactFollowups', { contact: prospect })
      : open('AddFollowup', { presetContact: prospect });

  const who = (
    <>
      <NameAvatar name={FullName} />
      <View style={styles.fill}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw600, { color: INK }]}>
          {name}
        </Text>
        <View style={styles.line}>
          {!listed && <Icon name="phone" size={11} color={SLATE} />}
          <Text numberOfLines={1} style={[Fonts.tiny, styles.fill, { color: SLATE }]}>
            {facts.join(' · ')}
          </Text>
        </View>
      </View>
      {count > 0 && (
        <View style={[styles.line, styles.count]}>
          <Icon name="clock" size={11} color={ORANGE} />
          <Text style={[Fonts.tiny, Fonts.fw600, { color: ORANGE }]}>{count}</Text>
        </View>
      )}
    </>
  );

  return (
    <View style={[card, styles.card]}>
      {listed ? (
        <Press
          label={`Edit ${name}`}
          onPress={() => open('AddProspect', { editContact: prospect })}
          style={styles.who}
        >
          {who}
          <Icon name="chevron-right" color={MUTED} />
        </Press>
      ) : (
        <View style={styles.who}>{who}</View>
      )}
      <View style={styles.actions}>
        <Action
          text="Call"
          name={name}
          icon="phone"
          color="#1d8a4a"
          onPress={() => call(Mobile, 'contact')}
        />
        <Action text="Follow up" name={name} icon="calendar" color="#1a4fa8" onPress={followUp} />
      </View>
    </View>
  );
});

type ActionProps = { text: string; name: string; icon: IconName; color: string; onPress: () => unknown };

function Action({ text, name, icon, color, onPress }: ActionProps) {
  const { Fonts } = useTheme();
  return (
    <Press label={`${text} ${name}`} onPress={onPress} style={styles.fill}>
      <View style={[styles.line, styles.action, { backgroundColor: alpha(color, 0.08) }]}>
        <Icon name={icon} size={14} color={color} />
        <Text style={[Fonts.tiny, Fonts.fw600, { color }]}>{text}</Text>
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: { gap: 6, paddingBottom: 8 },
  who: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  count: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 11, backgroundColor: alpha(ORANGE, 0.1) },
  actions: { flexDirection: 'row', gap: 8 },
  action: { justifyContent: 'center', minHeight: 36, borderRadius: 12 },
});

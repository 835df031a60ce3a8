import { StyleSheet, Text, TextInput, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { Animated, GREEN, Icon, INK, MUTED, NAVY, sectionIn } from '@/theme/workspace';
import { initialsOf } from '@/utils/avatar';
import { showMessage } from '@/utils/flash';

import { Chip } from '../../shared/Chip';
import { Gradient, GradientAvatar } from '../../shared/Gradient';
import { Heading } from '../../shared/headings';
import { IconTile } from '../../shared/IconTile';
import { ProgressBar } from '../../shared/ProgressBar';
import { card, MIST, SLATE, spread } from '../../shared/styles';
import { LUMORA_PRODUCTS, oneLine } from '../../shared/tiles';
import { Fold } from '../Fold';
import { JOURNEY_BARS, SAMPLE_CONTACT, SAMPLE_NAME, VAULT_SECTIONS, type StepProps } from './worksheet';

const KINDS = [
  ['new', 'New Customer'],
  ['existing', 'Existing Customer'],
] as const;

const confirmNote = (note = '') =>
  showMessage(
    note.trim()
      ? { message: 'Note saved', type: 'success' }
      : { message: 'Type a note first.', type: 'danger' },
  );

export function Vault({ sheet: { kind, openSection, notes }, change }: StepProps) {
  const { Fonts } = useTheme();
  return (
    <>
      <View role="tablist" style={[card, styles.kinds]}>
        {KINDS.map(([key, label]) => (
          <Press
            key={key}
            role="tab"
            label={label}
            selected={key === kind}
            onPress={() => change({ kind: key })}
            style={styles.fill}
          >
            {key === kind && <Gradient style={styles.chosenKind} />}
            <Text
              style={[Fonts.ltiny, Fonts.fw600, Fonts.center, key === kind ? Fonts.white : { color: SLATE }]}
            >
              {label}
            </Text>
          </Press>
        ))}
      </View>
      <View style={[card, styles.stack]}>
        {SAMPLE_CONTACT.map(([icon, text]) => (
          <View key={icon} style={[styles.box, styles.row]}>
            <Icon name={icon} color={MUTED} />
            <Text style={[Fonts.ltiny, { color: SLATE }]}>{text}</Text>
          </View>
        ))}
      </View>
      <View style={spread}>
        <Heading>Lumora Vault</Heading>
        <Text style={[Fonts.tiny, { color: SLATE }]}>{`${VAULT_SECTIONS.length} sections`}</Text>
      </View>
      {VAULT_SECTIONS.map(({ key, label, icon, entries }, index) => (
        <Fold
          key={key}
          index={index}
          mark={<IconTile icon={icon} color={NAVY} size={34} />}
          title={label}
          note={entries > 0 ? `${entries} entries` : undefined}
          open={key === openSection}
          onToggle={() => change({ openSection: key === openSection ? undefined : key })}
        >
          <TextInput
            multiline
            aria-label={`Note on ${label}`}
            placeholder={`Add ${label.toLowerCase()}...`}
            placeholderTextColor={MUTED}
            value={notes[key] ?? ''}
            onChangeText={(note) => change({ notes: { ...notes, [key]: note } })}
            style={[Fonts.ltiny, styles.box, styles.note, { color: INK }]}
          />
          <Press label="Add Entry" onPress={() => confirmNote(notes[key])} style={[styles.row, styles.add]}>
            <Icon name="plus" color={NAVY} />
            <Text style={[Fonts.ltiny, Fonts.fw600, { color: NAVY }]}>Add Entry</Text>
          </Press>
        </Fold>
      ))}
    </>
  );
}

export function Recommend({ sheet: { products }, change }: StepProps) {
  const { Colors, Fonts } = useTheme();
  return (
    <>
      <Text style={[Fonts.ltiny, { color: SLATE }]}>
        Select products matching <Text style={[Fonts.fw700, { color: INK }]}>{SAMPLE_NAME}</Text>
        {"'s financial goals"}
      </Text>
      {LUMORA_PRODUCTS.map(({ key, name, badge, badgeColor, badgeBg, icon, desc }) => {
        const checked = products.includes(key);
        return (
          <Press
            key={key}
            role="checkbox"
            label={`${oneLine(name)}, ${desc}`}
            checked={checked}
            onPress={() =>
              change({ products: checked ? products.filter((other) => other !== key) : [...products, key] })
            }
            style={[card, styles.row, styles.product, checked && { borderColor: NAVY }]}
          >
            <IconTile icon={icon} color={badgeColor} bg={badgeBg} size={44} />
            <View style={styles.fill}>
              <View style={styles.row}>
                <Text style={[Fonts.ltiny, Fonts.fw700, styles.name]}>{name}</Text>
                <Chip text={badge} color={badgeColor} bg={badgeBg} />
              </View>
              <Text style={[Fonts.tiny, { color: SLATE }]}>{desc}</Text>
            </View>
            <View style={[styles.ring, checked && styles.ticked]}>
              {checked && <Icon name="check" size={14} color={Colors.white} />}
            </View>
          </Press>
        );
      })}
    </>
  );
}

export function Journey({ sheet: { products, nextDate }, change }: StepProps) {
  const { Fonts } = useTheme();
  const caption = [Fonts.microB, Fonts.fw700, styles.caption];
  return (
    <>
      <Animated.View entering={sectionIn()} style={[card, styles.journey]}>
        <View style={styles.row}>
          <GradientAvatar initials={initialsOf(SAMPLE_NAME)} size={48} />
          <View>
            <Heading>{SAMPLE_NAME}</Heading>
            <Text style={[Fonts.tiny, { color: SLATE }]}>Financial Journey Dashboard</Text>
          </View>
        </View>
        {JOURNEY_BARS.map(({ label, pct, color }) => (
          <View key={label} style={styles.bar}>
            <View style={spread}>
              <Text style={[Fonts.tiny, Fonts.fw500, { color: INK }]}>{label}</Text>
              <Text style={[Fonts.tiny, Fonts.fw700, { color }]}>{`${pct}%`}</Text>
            </View>
            <ProgressBar pct={pct} color={color} height={8} track={MIST} />
          </View>
        ))}
      </Animated.View>
      <Heading>Recommended Solutions</Heading>
      {LUMORA_PRODUCTS.filter(({ key }) => products.includes(key)).map(
        ({ key, name, icon, badgeColor, badgeBg }) => (
          <View key={key} style={[card, styles.row]}>
            <IconTile icon={icon} color={badgeColor} bg={badgeBg} />
            <View style={styles.fill}>
              <Text style={[Fonts.ltiny, Fonts.fw700, { color: INK }]}>{oneLine(name)}</Text>
              <Text style={[Fonts.tiny, Fonts.fw500, { color: GREEN }]}>✓ Recommended</Text>
            </View>
            <Icon name="chevron-right" color={MUTED} />
          </View>
        ),
      )}
      <View style={[card, styles.stack]}>
        <Heading>Save Meeting</Heading>
        <Text style={caption}>MEETING OUTCOME</Text>
        <View style={[styles.box, spread]}>
          <Text style={[Fonts.ltiny, { color: INK }]}>Interested - Follow up</Text>
          <Icon name="chevron-down" color={MUTED} />
        </View>
        <Text style={caption}>NEXT FOLLOW-UP DATE</Text>
        <TextInput
          aria-label="Next follow-up date"
          placeholder="dd-mm-yyyy"
          placeholderTextColor={MUTED}
          value={nextDate}
          onChangeText={(text) => change({ nextDate: text })}
          style={[Fonts.ltiny, styles.box, { color: INK }]}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  stack: { gap: 8 },
  kinds: { flexDirection: 'row', padding: 4 },
  chosenKind: { ...StyleSheet.absoluteFill, borderRadius: 14 },
  box: {
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 12,
    backgroundColor: MIST,
  },
  note: { minHeight: 76, textAlignVertical: 'top' },
  add: { alignSelf: 'flex-start', gap: 4, marginBottom: -10 },
  product: { borderWidth: 1.5 },
  name: { flex: 1, color: INK },
  ring: {
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 2,
    borderColor: palette.grey300,
    alignItems: 'center',
    justifyContent: 'center',
  },
  ticked: { borderColor: NAVY, backgroundColor: NAVY },
  journey: { gap: 12 },
  bar: { gap: 4 },
  caption: { color: SLATE, letterSpacing: 0.8, marginTop: 4 },
});

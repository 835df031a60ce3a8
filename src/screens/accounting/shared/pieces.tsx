// The small pieces of the books. Titles and labels are looked up in the translations, values are drawn as they are.
import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { look as fieldLook } from '@/components/forms/fields/look';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

import { look, toneOf, tones, wash } from './look';

/** A word in its colour; a state brings its own. */
export function StatusChip({
  text,
  color = toneOf(text),
  ground,
}: {
  text: string;
  color?: string;
  ground?: string;
}) {
  const { t } = useTranslation();
  return <Pill text={t(text)} ink={color} ground={ground} style={look.shrink} />;
}

type SectionProps = { title?: string; end?: ReactNode; style?: StyleProp<ViewStyle>; children?: ReactNode };

export function Section({ title, end, style, children }: SectionProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={[look.card, look.stack, style]}>
      {title ? (
        <View style={look.row}>
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.primary, look.fill]}>
            {t(title)}
          </Text>
          {end}
        </View>
      ) : null}
      {children}
    </View>
  );
}

type RowProps = {
  label: string;
  value?: string | null;
  /** The line that counts: a total. */ strong?: boolean;
  style?: StyleProp<TextStyle>;
};

export function InfoRow({ label, value, strong, style }: RowProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const total = strong && [Fonts.small, Fonts.bold];
  return (
    <View style={[look.top, strong && look.ruled]}>
      <Text style={[Fonts.ltiny, Fonts.textnumber, styles.label, total]}>{t(label)}</Text>
      <Text
        style={[
          Fonts.ltiny,
          Fonts.fw500,
          Fonts.textblue,
          Fonts.right,
          look.fill,
          total,
          strong && Fonts.primary,
          style,
        ]}
      >
        {value || '-'}
      </Text>
    </View>
  );
}

/** A state, in its colour. */
export function StateRow({ label, state }: { label: string; state: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return <InfoRow label={label} value={t(state)} style={[Fonts.fw600, { color: toneOf(state) }]} />;
}

/** A free text in a card of its own; nothing without one. */
export function Passage({ title, text }: { title: string; text: string | null | undefined }) {
  const { Fonts } = useTheme();
  return text ? (
    <Section title={title}>
      <Text style={[Fonts.ltiny, Fonts.textblue]}>{text}</Text>
    </Section>
  ) : null;
}

/** A quiet line, drawn as it is. */
export function Hint({ children }: { children: string }) {
  const { Fonts } = useTheme();
  return <Text style={[Fonts.tiny, Fonts.textnumber]}>{children}</Text>;
}

export function Note({ title, text, color = tones.blue }: { title?: string; text: string; color?: string }) {
  const { Fonts } = useTheme();
  return (
    <View style={[look.top, styles.note, { backgroundColor: wash(color) }]}>
      <Ionicons name="information-circle" size={18} color={color} aria-hidden />
      <View style={look.fill}>
        {title ? <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{title}</Text> : null}
        <Text style={[Fonts.tiny, Fonts.textblue]}>{text}</Text>
      </View>
    </View>
  );
}

export function IconBadge({ icon, color }: { icon: IconName; color: string }) {
  return (
    <View aria-hidden style={[styles.badge, { backgroundColor: wash(color) }]}>
      <Ionicons name={icon} size={22} color={color} />
    </View>
  );
}

export function Chevron() {
  const { Colors } = useTheme();
  return <Ionicons name="chevron-forward" size={18} color={Colors.shadow} aria-hidden />;
}

type IconButtonProps = { label: string; icon: IconName; color?: string; onPress: () => unknown };

/** At the end of a row, which it makes no higher than its text. */
export function IconButton({ label, icon, color, onPress }: IconButtonProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <Press label={t(label)} onPress={onPress} style={[look.end, styles.icon]}>
      <Ionicons name={icon} size={22} color={color ?? Colors.primary} />
    </Press>
  );
}

type LineFrameProps = { position: number; onRemove?: () => void; children: ReactNode };

/** One line of an invoice or a payout in its form. */
export function LineFrame({ position, onRemove, children }: LineFrameProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const title = `${t('Item')} ${position}`;
  return (
    <View style={[look.stack, styles.line, { borderColor: Colors.primLightDarker }]}>
      <View style={look.row}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, look.fill]}>{title}</Text>
        {onRemove && (
          <IconButton
            label={`${t('Delete')} ${title}`}
            icon="trash-outline"
            color={tones.red}
            onPress={onRemove}
          />
        )}
      </View>
      {children}
    </View>
  );
}

type ActionProps = {
  text: string;
  onPress: () => unknown;
  color: string;
  icon?: IconName;
  /** The text in the colour, on this ground; else white on the colour. */
  ground?: string;
  style?: StyleProp<ViewStyle>;
};

/** A small button inside a card. */
export function Action({ text, onPress, color, icon, ground, style }: ActionProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const ink = ground ? color : Colors.white;
  return (
    <Press
      label={t(text)}
      onPress={onPress}
      style={[styles.action, { backgroundColor: ground ?? color }, style]}
    >
      {icon ? <Ionicons name={icon} size={16} color={ink} /> : null}
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.center, look.shrink, { color: ink }]}>{t(text)}</Text>
    </Press>
  );
}

type ChipsProps<Value> = {
  label: string;
  options: readonly { label: string; value: Value }[];
  value: Value | null | undefined;
  onChange: (value: Value) => void;
  /** One below the other, for long labels. */
  stacked?: boolean;
};

export function ChoiceChips<Value extends string | number>({
  label,
  options,
  value,
  onChange,
  stacked,
}: ChipsProps<Value>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View style={styles.choices}>
      <Text style={[Fonts.tiny, Fonts.fw600, fieldLook.caption]}>{t(label)}</Text>
      <View role="radiogroup" accessibilityLabel={t(label)} style={stacked ? styles.choices : look.wrap}>
        {options.map((option) => {
          const chosen = option.value === value;
          const borderColor = chosen ? Colors.primary : Colors.mediumblue;
          return (
            <Press
              key={option.value}
              role="radio"
              label={option.label}
              checked={chosen}
              onPress={() => onChange(option.value)}
              style={[
                styles.choice,
                { borderColor },
                !stacked && styles.beside,
                chosen && { backgroundColor: wash(Colors.primary) },
              ]}
            >
              <Text style={[Fonts.ltiny, Fonts.textblue, chosen && Fonts.bold]}>{option.label}</Text>
            </Press>
          );
        })}
      </View>
    </View>
  );
}

const gstRates = [0, 5, 18, 40].map((value) => ({ value, label: `${value}%` }));

/** The usual rates. Another one, which a code may bring, leaves all of them unchosen. */
export const GstChips = (props: Omit<ChipsProps<number>, 'options'>) => (
  <ChoiceChips {...props} options={gstRates} />
);

const styles = StyleSheet.create({
  icon: { marginVertical: -10 },
  line: { padding: 12, borderWidth: 1, borderRadius: 14 },
  label: { maxWidth: '55%' },
  note: { padding: 12, borderRadius: 12 },
  badge: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  action: { flexDirection: 'row', alignItems: 'center', gap: 5, paddingHorizontal: 10, borderRadius: 12 },
  choices: { gap: 6 },
  choice: { paddingHorizontal: 12, borderWidth: 1, borderRadius: 12 },
  beside: { flexGrow: 1, alignItems: 'center' },
});

import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { Card } from '@/components/ui/Card';
import { useTheme } from '@/theme';

import { layout } from './layout';
import { toneOf } from './tones';

type Facts = Record<string, string | null | undefined | false>;

type SectionProps = {
  /** Looked up in the translations, like the names of the facts. */
  title?: string;
  /** At the title's right. */
  end?: ReactNode;
  /** Values by their names; one that is missing shows a dash, and one that is false is left out. */
  facts?: Facts;
  edge?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A part of a record or of a form, on a card of its own. */
export function Section({ title, end, facts = {}, edge, style, children }: SectionProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <Card edge={edge} style={style}>
      {title ? (
        <View style={layout.row}>
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.primary, layout.fill]}>
            {t(title)}
          </Text>
          {end}
        </View>
      ) : null}
      {Object.entries(facts).map(
        ([label, value]) => value !== false && <InfoRow key={label} label={label} value={value} />,
      )}
      {children}
    </Card>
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
  const look = [Fonts.ltiny, Fonts.fw500, Fonts.textblue, Fonts.right, layout.fill];
  return (
    <View style={[layout.top, strong && layout.ruled]}>
      <Text style={[Fonts.ltiny, Fonts.textnumber, styles.label, total]}>{t(label)}</Text>
      <Text style={[look, total, strong && Fonts.primary, style]}>{value || '-'}</Text>
    </View>
  );
}

/** A state, in its colour. */
export function StateRow({ label, state }: { label: string; state: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return <InfoRow label={label} value={t(state)} style={[Fonts.fw600, { color: toneOf(state) }]} />;
}

/** A free text; nothing without one. */
export function Passage({ title, text }: { title: string; text: string | null | undefined }) {
  const { Fonts } = useTheme();
  return text ? (
    <Section title={title}>
      <Text style={[Fonts.ltiny, Fonts.textblue]}>{text}</Text>
    </Section>
  ) : null;
}

const styles = StyleSheet.create({ label: { maxWidth: '55%' } });

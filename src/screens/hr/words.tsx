import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type TextProps } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Press } from '@/components/ui/Press';
import { useSpoken } from '@/hooks/useSpoken';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';

const kinds = {
  figure: ['regular', 'bold', 'textblue'],
  title: ['small', 'fw600', 'textblue'],
  name: ['ssmall', 'fw600', 'textblue'],
  body: ['ltiny', 'textblue'],
  label: ['tiny', 'fw600', 'textnumber'],
  note: ['tiny', 'textnumber'],
  fine: ['microB', 'fw500', 'textnumber'],
} as const;

type WordsProps = TextProps & { kind?: keyof typeof kinds; color?: string; center?: boolean };

/** A text in one of the few sizes of these screens; nothing when it is empty. */
export const Words = memo(function Words({ kind = 'note', color, center, style, ...text }: WordsProps) {
  const { Fonts } = useTheme();
  if (text.children === '' || text.children === null || text.children === undefined) return null;
  const look = kinds[kind].map((name) => Fonts[name]);
  return <Text {...text} style={[look, center && Fonts.center, color ? { color } : null, style]} />;
});

/** What has just happened or gone wrong: a screen reader speaks it at once. */
export function News({ children, ...words }: Omit<WordsProps, 'role'> & { children?: string }) {
  useSpoken(children);
  return (
    <Words role="alert" aria-live="polite" {...words}>
      {children}
    </Words>
  );
}

/** A title, with what belongs to it at its right. */
export function Heading({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <View style={layout.row}>
      <Words kind="title" role="heading" style={layout.fill}>
        {title}
      </Words>
      {children}
    </View>
  );
}

type Counter = { label: string; value?: number; color: string; icon?: IconName };

/** Figures side by side; one that is not known shows a dash. */
export function Counters({ items }: { items: Counter[] }) {
  const { t } = useTranslation();
  return (
    <Card style={styles.counters}>
      {items.map(({ label, value = '–', color, icon }) => (
        <View key={label} accessible accessibilityLabel={`${t(label)}: ${value}`} style={styles.counter}>
          <View style={layout.tight}>
            {icon ? <Ionicons name={icon} size={18} color={color} aria-hidden /> : null}
            <Words kind="figure" color={color}>
              {value}
            </Words>
          </View>
          <Words center kind={items.length > 3 ? 'fine' : 'note'}>
            {t(label)}
          </Words>
        </View>
      ))}
    </Card>
  );
}

type TextLinkProps = {
  text: string;
  color?: string;
  /** Changes what is to be saved, as with `Press`. */
  entry?: boolean;
  onPress: () => void;
};

export function TextLink({ text, color, ...press }: TextLinkProps) {
  const { Colors } = useTheme();
  return (
    <Press label={text} {...press}>
      <Words kind="label" color={color ?? Colors.textLink}>
        {text}
      </Words>
    </Press>
  );
}

/** A named value; nothing when it is empty. */
export function InfoRow({ label, value }: { label: string; value?: string | null }) {
  const { t } = useTranslation();
  if (!value) return null;
  return (
    <View style={layout.row}>
      <Words>{t(label)}</Words>
      <Words kind="body" selectable style={styles.value}>
        {value}
      </Words>
    </View>
  );
}

export const layout = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  shrink: { flexShrink: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  tight: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  centred: { alignItems: 'center', gap: 6 },
  end: { alignItems: 'flex-end' },

  page: { gap: 12, padding: 16, paddingBottom: 40 },
  hero: { gap: 12, padding: 18, borderRadius: 20 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  disc: { width: 46, height: 46, alignItems: 'center', justifyContent: 'center', borderRadius: 23 },
});

const styles = StyleSheet.create({
  counters: { flexDirection: 'row', gap: 2, paddingHorizontal: 6 },
  counter: { flex: 1, alignItems: 'center' },
  value: { flex: 1, textAlign: 'right' },
});

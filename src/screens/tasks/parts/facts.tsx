import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Pill } from '@/components/ui/Pill';
import { ProgressBar } from '@/components/ui/ProgressBar';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { term } from '@/translations';

import { ACCENT, look, MUTED } from '../look';
import { STATUS_TONES, typeToneFor } from '../status';

export const Dot = ({ color }: { color: string }) => (
  <View style={[styles.dot, { backgroundColor: color }]} />
);

export function TypePill({ type }: { type: string | null }) {
  const { t } = useTranslation();
  return type ? <Pill text={t(term(type))} {...typeToneFor(type)} /> : null;
}

/** A small grey line behind an icon; nothing without a text. */
export function Fact({ icon, text }: { icon: IconName; text: string }) {
  const { Fonts } = useTheme();
  if (!text) return null;
  return (
    <View style={styles.fact}>
      <Ionicons name={icon} size={13} color={MUTED} aria-hidden />
      <Text style={[Fonts.tiny, look.muted, styles.shrink]}>{text}</Text>
    </View>
  );
}

export const progressColor = (percent: number, below = ACCENT) =>
  percent === 100 ? STATUS_TONES.Completed.dot : below;

/** "7 of 9 completed", the share, and its bar. */
export function Completion({ done, total, percent }: { done: number; total: number; percent: number }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const color = progressColor(percent);
  return (
    <View style={styles.completion}>
      <View style={look.row}>
        <Text style={[Fonts.tiny, Fonts.fw500, Fonts.textnumber, look.fill]}>
          {t('{{done}} of {{total}} completed', { done, total })}
        </Text>
        <Text style={[Fonts.ltiny, Fonts.bold, { color }]}>{`${percent}%`}</Text>
      </View>
      <ProgressBar completed={percent} bgcolor={color} />
    </View>
  );
}

/** A list that a panel takes the place of. It stays drawn, out of sight, so it comes back as it was left. */
export function Behind({ panel, children }: { panel: ReactNode; children: ReactNode }) {
  return (
    <>
      <View aria-hidden={Boolean(panel)} style={panel ? [StyleSheet.absoluteFill, styles.away] : look.fill}>
        {children}
      </View>
      {panel}
    </>
  );
}

const styles = StyleSheet.create({
  dot: { width: 7, height: 7, borderRadius: 4 },
  shrink: { flexShrink: 1 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  completion: { gap: 6 },
  away: { opacity: 0, pointerEvents: 'none', zIndex: -1 },
});

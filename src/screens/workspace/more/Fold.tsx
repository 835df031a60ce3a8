import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { Animated, cardIn, Chevron, INK, layoutIn, MUTED } from '@/theme/workspace';

import { card, SLATE } from '../shared/styles';

type Props = {
  index: number;
  mark: ReactNode;
  title: string;
  note?: string;
  open: boolean;
  onToggle: () => void;
  children: ReactNode;
};

/** A card that opens under its heading. */
export function Fold({ index, mark, title, note, open, onToggle, children }: Props) {
  const { Fonts } = useTheme();
  return (
    <Animated.View entering={cardIn(index)} layout={layoutIn()} style={[card, styles.card]}>
      <Press
        label={note ? `${title}, ${note}` : title}
        expanded={open}
        onPress={onToggle}
        style={styles.heading}
      >
        {mark}
        <Text style={[Fonts.ltiny, Fonts.fw600, styles.title]}>{title}</Text>
        {!!note && <Text style={[Fonts.tiny, { color: SLATE }]}>{note}</Text>}
        <Chevron open={open} size={16} color={MUTED} />
      </Press>
      {open && <View style={styles.body}>{children}</View>}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 0 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 12 },
  title: { flex: 1, color: INK },
  body: { paddingVertical: 12, borderTopWidth: 1, borderColor: '#eef0f6' },
});

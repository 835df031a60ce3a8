import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { useTheme } from '@/theme';
import { term } from '@/translations';

/** The first class with a piece that the status holds decides; the last one takes the rest. */
const classes: [pieces: string[], ground: string, text: string][] = [
  [['issued', 'disburs', 'active', 'approved', 'won', 'success', 'paid'], '#D1FAE5', '#065F46'],
  [['declin', 'reject', 'lost', 'closed', 'cancel', 'fail'], '#FEE2E2', '#991B1B'],
  [['pending', 'progress', 'follow', 'process', 'hold'], '#FEF3C7', '#92400E'],
  [[''], '#E0E7FF', '#3730A3'],
];

export function statusColours(status: string): { backgroundColor: string; color: string } {
  const text = status.toLowerCase();
  const [, backgroundColor = '', color = ''] =
    classes.find(([pieces]) => pieces.some((piece) => text.includes(piece))) ?? [];
  return { backgroundColor, color };
}

/** A status in the colours of how things stand; in those of `like` where its own words don't tell. */
export function StatusPill({ status, like }: { status?: string | null; like?: string }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  if (!status) return null;
  return (
    <Text style={[Fonts.tiny, Fonts.fw600, styles.pill, statusColours(like ?? status)]}>
      {t(term(status))}
    </Text>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    overflow: 'hidden',
  },
});

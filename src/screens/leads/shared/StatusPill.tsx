import { useTranslation } from 'react-i18next';

import { Pill } from '@/components/ui/Pill';
import { palette } from '@/theme/palette';
import { term } from '@/translations';

/** The first class with a piece that the status holds decides; the last one takes the rest. */
const classes: [pieces: string[], ground: string, ink: string][] = [
  [
    ['issued', 'disburs', 'active', 'approved', 'won', 'success', 'paid'],
    palette.emerald100,
    palette.emerald800,
  ],
  [['declin', 'reject', 'lost', 'closed', 'cancel', 'fail'], palette.red100, palette.red800],
  [['pending', 'progress', 'follow', 'process', 'hold'], palette.amber100, palette.amber800],
  [[''], '#E0E7FF', '#3730A3'],
];

export function statusColours(status: string): { ground: string; ink: string } {
  const text = status.toLowerCase();
  const [, ground = '', ink = ''] =
    classes.find(([pieces]) => pieces.some((piece) => text.includes(piece))) ?? [];
  return { ground, ink };
}

/** A status in the colours of how things stand; in those of `like` where its own words don't tell. */
export function StatusPill({ status, like }: { status?: string | null; like?: string }) {
  const { t } = useTranslation();
  if (!status) return null;
  return <Pill start text={t(term(status))} {...statusColours(like ?? status)} />;
}

import { useTranslation } from 'react-i18next';

import { Pill } from '@/components/ui/Pill';
import { term } from '@/translations';

/** The first class with a piece that the status holds decides; the last one takes the rest. */
const classes: [pieces: string[], ground: string, ink: string][] = [
  [['issued', 'disburs', 'active', 'approved', 'won', 'success', 'paid'], '#D1FAE5', '#065F46'],
  [['declin', 'reject', 'lost', 'closed', 'cancel', 'fail'], '#FEE2E2', '#991B1B'],
  [['pending', 'progress', 'follow', 'process', 'hold'], '#FEF3C7', '#92400E'],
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

import { useTranslation } from 'react-i18next';

import { Pill } from '@/components/ui/Pill';

import { toneOf } from './tones';

type Props = { text: string; color?: string; ground?: string };

/** A word of the server in its colour; a state brings its own. */
export function StatusPill({ text, color = toneOf(text), ground }: Props) {
  const { t } = useTranslation();
  return <Pill text={t(text)} ink={color} ground={ground} />;
}

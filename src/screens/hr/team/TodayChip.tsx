import { useTranslation } from 'react-i18next';

import { Pill } from '@/components/ui/Pill';
import { joined } from '@/utils/string';

import type { Chip } from './status';

export function TodayChip({ status: { text, time, tone } }: { status: Chip }) {
  const { t } = useTranslation();
  return <Pill text={joined(' ', text && t(text), time?.replace(' ', '\u00a0'))} {...tone} />;
}

import { useTranslation } from 'react-i18next';

import { joined } from '@/utils/string';

import { Pill } from '../parts/pieces';
import type { Chip } from './status';

export function TodayChip({ status: { text, time, tone } }: { status: Chip }) {
  const { t } = useTranslation();
  return <Pill text={joined(' ', text && t(text), time?.replace(' ', '\u00a0'))} tone={tone} />;
}

import type { IconName } from '@/theme/icons';
import { i18n } from '@/translations';
import { daysLeft } from '@/utils/daysLeft';

import { entryOf } from '../status';

const subTypes: Record<string, [icon: IconName, label: string]> = {
  PamphletDistribution: ['document-text-outline', 'Pamphlet'],
  AddProspects: ['person-add-outline', 'Prospects'],
  CanopyMarketing: ['umbrella-outline', 'Canopy'],
  SalesConversion: ['cash-outline', 'Conversion'],
  RenewalFollowup: ['refresh-outline', 'Renewal'],
  KycCompletion: ['shield-checkmark-outline', 'KYC'],
  TrainingCompletion: ['school-outline', 'Training'],
  CrossSellSingleProduct: ['swap-horizontal-outline', 'Cross-sell'],
  SipStepUpDrive: ['trending-up-outline', 'SIP step-up'],
  LapseRecovery: ['medkit-outline', 'Lapse'],
  TaxSavingConsultation: ['calculator-outline', 'Tax-saving'],
  ReferralCollection: ['people-outline', 'Referrals'],
  CkycUpdate: ['shield-outline', 'CKYC'],
  PospRecruitment: ['briefcase-outline', 'Recruitment'],
  QuarterlyPortfolioReview: ['pie-chart-outline', 'Portfolio'],
};

export const iconOf = (subType: string | null): IconName => entryOf(subTypes, subType)?.[0] ?? 'flag-outline';
export const labelOf = (subType: string | null) => entryOf(subTypes, subType)?.[1] ?? (subType || 'Activity');

export const palettes = {
  green: { ground: '#e1f3e8', ink: '#1f8a4c' },
  amber: { ground: '#fef0d8', ink: '#b8740e' },
  red: { ground: '#fde9e7', ink: '#b3261e' },
};
export type Palette = keyof typeof palettes;
export type Due = { label: string; palette: Palette };

/** The label of a date that is missing or has passed; `ahead` words the days that are left. */
export function dueBy(moment: unknown, now: number, today: Palette, ahead: (count: number) => Due): Due {
  const days = daysLeft(moment, now);
  if (days === undefined) return { label: i18n.t('No deadline'), palette: 'green' };
  if (days > 0) return ahead(days);
  if (days === 0) return { label: i18n.t('Due today'), palette: today };
  const label = i18n.t(days === -1 ? 'Overdue by 1 day' : 'Overdue by {{count}} days', { count: -days });
  return { label, palette: 'red' };
}

export const dueOf = (windowEnd: unknown, now = Date.now()): Due =>
  dueBy(windowEnd, now, 'amber', (count) => ({
    label: i18n.t(count === 1 ? 'Due tomorrow' : '{{count}} days left', { count }),
    palette: count > 3 ? 'green' : 'amber',
  }));

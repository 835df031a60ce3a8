import type { TFunction } from 'i18next';

import { getMomentDate } from '@/utils/dates';

import type { LeadAtHand } from '../routes';

/** The label by which people know the lead: its number, else its product. */
export function referenceOf(lead?: LeadAtHand | null): string {
  if (!lead) return '';
  if (lead.RefNo) return lead.RefNo;
  if (lead.ProductType === 'Loan') return `${lead.Finance?.Loan?.SubType ?? ''} Loan`;
  if (lead.ProductType === 'Motor Insurance') return `${lead.Insurance?.Motor?.Type ?? ''} Insurance`;
  return lead.ProductType ?? '';
}

export const createdOf = (lead?: LeadAtHand | null): string =>
  getMomentDate(lead?.CreatedAt, 'MMM Do, h:mm') ?? '—';

export const countText = (number: number, t: TFunction): string =>
  t(number === 1 ? '1 Follow-Up' : '{{number}} Follow-Ups', { number });

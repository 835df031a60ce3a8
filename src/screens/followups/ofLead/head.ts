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

export const countText = (count: number): string => `${count} Follow-Up${count === 1 ? '' : 's'}`;

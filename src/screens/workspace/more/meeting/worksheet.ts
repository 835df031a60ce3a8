import { palette } from '@/theme/palette';
import { GREEN, NAVY, ORANGE, type IconName } from '@/theme/workspace';

/** The worksheet guides a conversation. Its customer and its figures are samples, and nothing of it is stored. */
export const SAMPLE_NAME = 'Meera Krishnan';

export const SAMPLE_CONTACT: [icon: IconName, text: string][] = [
  ['users', SAMPLE_NAME],
  ['phone', '+91 98765 43210'],
  ['mail', 'meera.krishnan@example.com'],
];

export const VAULT_SECTIONS: { key: string; label: string; icon: IconName; entries: number }[] = [
  { key: 'lumoras', label: 'Lumoras & Goals', icon: 'star', entries: 3 },
  { key: 'family', label: 'Family Details', icon: 'heart', entries: 4 },
  { key: 'investments', label: 'Investments', icon: 'trending-up', entries: 6 },
  { key: 'insurance', label: 'Insurance', icon: 'shield', entries: 2 },
  { key: 'loans', label: 'Loans & Liabilities', icon: 'activity', entries: 1 },
  { key: 'documents', label: 'Documents', icon: 'award', entries: 0 },
  { key: 'notes', label: 'Notes', icon: 'zap', entries: 0 },
  { key: 'history', label: 'History', icon: 'clock', entries: 0 },
];

export const JOURNEY_BARS = [
  { label: 'Financial Protection', pct: 65, color: NAVY },
  { label: 'Wealth Creation', pct: 40, color: GREEN },
  { label: 'Retirement Planning', pct: 25, color: palette.violet500 },
  { label: "Child's Future", pct: 80, color: ORANGE },
];

export type Worksheet = {
  kind: 'new' | 'existing';
  openSection?: string;
  notes: Record<string, string>;
  products: string[];
  nextDate: string;
};

export const BLANK: Worksheet = {
  kind: 'new',
  openSection: 'lumoras',
  notes: {},
  products: [],
  nextDate: '',
};

export type StepProps = { sheet: Worksheet; change: (part: Partial<Worksheet>) => void };

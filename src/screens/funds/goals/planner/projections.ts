import { RISK_COLORS } from '../figures';

export type Mode = 'Lumpsum' | 'Sip';

export const PROJECTION_TYPES = [
  { name: 'Conservative', returnPct: 8, color: RISK_COLORS[0] },
  { name: 'Moderate', returnPct: 12, color: RISK_COLORS[1] },
  { name: 'Balanced', returnPct: 15, color: RISK_COLORS[2] },
  { name: 'Aggressive', returnPct: 18, color: RISK_COLORS[3] },
];

type Terms = { mode: Mode; horizonMonths: number };

/** What one rupee becomes, paid once or at the start of every month. */
function growth({ mode, horizonMonths }: Terms, returnPct: number): number {
  const monthly = (1 + returnPct / 100) ** (1 / 12);
  const once = monthly ** horizonMonths;
  return mode === 'Sip' ? ((once - 1) / (monthly - 1)) * monthly : once;
}

export const futureValue = (amount: number, terms: Terms, returnPct: number): number =>
  terms.horizonMonths > 0 ? amount * growth(terms, returnPct) : 0;

export const amountNeeded = (corpus: number, terms: Terms, returnPct: number): number =>
  terms.horizonMonths > 0 ? corpus / growth(terms, returnPct) : 0;

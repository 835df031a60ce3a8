import { CRORE, LAKH } from '@/utils/amounts';

export type Period = { Term: number; NetPremium?: number | null };

/** A cover in words: "7.5 Lakhs", "1 Crore". */
export function formatSumInsured(amount: number | null, t = (word: string) => word): string {
  if (!amount) return '';
  const [size, unit] = amount >= CRORE ? [amount / CRORE, 'Crore'] : [amount / LAKH, 'Lakh'];
  return `${Number.isInteger(size) ? size : size.toFixed(1)} ${t(size > 1 ? `${unit}s` : unit)}`;
}

/** This insurer prices only the term that is stored; the others' further terms can be worked out here. */
export const pricesStoredTerm = (insurer: string) => insurer === 'Star';

const discounts = [0, 0.075, 0.1];

/** The terms to choose from, where the server has priced only one. */
export function formPeriodList(duration: number | null, premium: number | null, insurer: string): Period[] {
  const years = duration || 1;
  if (pricesStoredTerm(insurer))
    return [1, 2, 3].map((Term) => ({ Term, NetPremium: Term === years ? premium : null }));
  const yearly = (premium ?? 0) / years;
  return discounts.map((discount, more) => ({
    Term: years + more,
    NetPremium: Math.round(yearly * (years + more) * (1 - discount)),
  }));
}

export function feetAndInches(centimetres: number | null) {
  const exact = Number(((centimetres ?? 0) / 30.48).toFixed(2));
  const inches = Math.trunc(exact) * 12 + Math.round((exact % 1) * 12);
  return { feet: Math.trunc(inches / 12), inches: inches % 12 };
}

export const wholeRupees = (amount?: number | null) => Math.round(amount ?? 0);

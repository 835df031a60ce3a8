import { joined } from '@/utils/string';

import type { Bond } from './documents';

const categories = new Map([
  ['HIGH_YIELD', 'High Yield Private'],
  ['HIGH_RATED', 'High Rated / AAA / AA'],
  ['GOVT', 'Government Securities'],
  ['STATE_GUARANTEED', 'State Guaranteed'],
]);

export const yieldOf = ({ Yield, IsYTC }: Partial<Bond>) => `${Yield ?? '—'}%${IsYTC ? ' YTC' : ''}`;

/** What a lead stores of its bond. */
export const bondLabel = (bond: Partial<Bond>) =>
  `${bond.ISIN ?? ''} — ${bond.SecurityDescription ?? ''} (${yieldOf(bond)})`;

export const factsOf = (
  { Category, Ratings, IPFrequency, QuantumLakhs }: Partial<Bond>,
  word = (text: string) => text,
) =>
  joined(
    ' · ',
    Category && word(categories.get(Category) ?? Category),
    Ratings,
    IPFrequency && word(IPFrequency),
    QuantumLakhs && `${word('Min')} ₹${QuantumLakhs}L`,
  );

/** A category is found by its code, not by its shown name. */
export function searchBonds<Row extends Partial<Bond>>(bonds: readonly Row[], text: string): readonly Row[] {
  const sought = text.trim().toLowerCase();
  if (!sought) return bonds;
  return bonds.filter(({ ISIN, SecurityDescription, Ratings, Category }) =>
    [ISIN, SecurityDescription, Ratings, Category].some((field) => field?.toLowerCase().includes(sought)),
  );
}

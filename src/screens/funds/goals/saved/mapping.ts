import { schemeName } from '../../shared/figures';
import type { Allocation, Basket, Lumora } from '../documents';

type Text = string | null | undefined;
export type Folio = Partial<Record<'FolioNo' | 'MfSchemeId' | 'Rta' | 'MfuSchemeId' | 'SchemeName', Text>> & {
  CurValue?: number | null;
};
type Saved = Folio & { MatchType?: Text };

/** A fund of the goal's basket, and the folio that fulfils it. */
export type Row = { fund: Allocation; folio?: Folio; auto?: boolean };

export const folioKey = ({ FolioNo, MfSchemeId, Rta }: Folio): string => [FolioNo, MfSchemeId, Rta].join('|');

export const fundName = ({ MfuScheme }: Allocation): string =>
  schemeName(MfuScheme) || MfuScheme?.PlanName || 'Fund';

/** The funds of the chosen basket. The baskets were sent as a list and come back as its `Items`. */
export function fundsOf({
  Baskets,
  ChosenBasketName,
}: Pick<Lumora, 'Baskets' | 'ChosenBasketName'>): Allocation[] {
  const items = (Baskets as { Items?: unknown } | null)?.Items;
  const baskets = Array.isArray(items) ? (items as (Basket | null)[]) : [];
  const chosen = baskets.find((basket) => basket?.Name === ChosenBasketName) ?? baskets[0];
  return chosen?.Allocations?.filter(Boolean) ?? [];
}

/** Whether another goal, or another fund of this one, has the folio: its value would count twice. */
export const isTaken = (folio: Folio, others: readonly Row[], mapped: readonly string[]): boolean =>
  mapped.includes(folioKey(folio)) ||
  others.some((row) => row.folio && folioKey(row.folio) === folioKey(folio));

/** What was saved comes first; then each fund left gets a free folio of its scheme. */
export function automaticPass(
  funds: readonly Allocation[],
  folios: readonly Folio[],
  saved: readonly Saved[],
  mapped: readonly string[],
): Row[] {
  const rows = funds.map((fund): Row => ({ fund }));
  const isFor = ({ fund }: Row, { MfuSchemeId }: Folio) =>
    !!MfuSchemeId && MfuSchemeId === fund.MfuScheme?.Id;
  for (const row of rows) {
    const kept = saved.find((map) => isFor(row, map) && map.FolioNo && !isTaken(map, rows, []));
    if (!kept) continue;
    row.folio =
      folios.find(({ FolioNo, MfSchemeId }) => FolioNo === kept.FolioNo && MfSchemeId === kept.MfSchemeId) ??
      kept;
    row.auto = kept.MatchType === 'auto';
  }
  for (const row of rows.filter(({ folio }) => !folio)) {
    row.folio = folios.find((folio) => isFor(row, folio) && !isTaken(folio, rows, mapped));
    row.auto = !!row.folio;
  }
  return rows;
}

/** What the user has linked or unlinked, by the fund's place. */
export type Choices = Record<number, { folio?: Folio }>;

/** The proposed rows with the user's own choices, except for folios that were sold or taken since. */
export function withChoices(
  proposed: readonly Row[],
  choices: Choices,
  folios: readonly Folio[],
  mapped: readonly string[],
): Row[] {
  const rows = proposed.map((row, at): Row => (choices[at] ? { fund: row.fund } : row));
  for (const [at, { folio }] of Object.entries(choices)) {
    const row = rows[Number(at)];
    const live = folio && folios.find((other) => folioKey(other) === folioKey(folio));
    if (row && live && !isTaken(live, rows, mapped)) row.folio = live;
  }
  return rows;
}

export const mappingOf = ({ fund, folio, auto }: Row) => ({
  MfuSchemeId: fund.MfuScheme?.Id ?? '',
  SchemeName: fundName(fund),
  WeightPct: fund.WeightPct || 0,
  PlanAmount: fund.Amount || 0,
  FolioNo: folio?.FolioNo ?? '',
  MfSchemeId: folio?.MfSchemeId ?? '',
  Rta: folio?.Rta ?? '',
  CurValue: folio?.CurValue ?? 0,
  MatchType: auto ? 'auto' : 'manual',
  Status: folio ? 'mapped' : 'unfulfilled',
});

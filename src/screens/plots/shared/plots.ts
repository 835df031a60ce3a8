import type { ResultOf } from '@/graphql/tada';
import type { REAL_ESTATE_LAYOUTS } from '@/screens/leads/shared/plots/documents';
import { amountOf } from '@/utils/amounts';

type Maybe<T> = T | null | undefined;

/** How many plots of each project can still be booked, by the project's `Id`. */
export function countFree(
  plots: Maybe<readonly { Status?: Maybe<string>; RealEstateProjId?: Maybe<string> }[]>,
): Map<string, number> {
  const free = new Map<string, number>();
  for (const { Status, RealEstateProjId: project } of plots ?? []) {
    if (Status === 'Available' && project) free.set(project, (free.get(project) ?? 0) + 1);
  }
  return free;
}

type Costs = Partial<Record<'LandCost' | 'RegFee' | 'DocumentFee' | 'CornerFee', unknown>>;

/** What a choice of plots costs, fees included. */
export const priceOf = (...plots: Costs[]): number =>
  plots
    .flatMap(({ LandCost, RegFee, DocumentFee, CornerFee }) => [LandCost, RegFee, DocumentFee, CornerFee])
    .reduce<number>((sum, amount) => sum + amountOf(amount), 0);

type Layout = NonNullable<
  NonNullable<ResultOf<typeof REAL_ESTATE_LAYOUTS>['RealEstateLayouts']>['Layouts']
>[number];

/** The picture that a project's plots are drawn on. */
export function mapPictureOf(layouts: Maybe<readonly Layout[]>, project: string): string | undefined {
  const layout = layouts?.find(({ Id }) => Id === project);
  return layout?.OriginalBackgroundUrl || layout?.LayoutImageUrl || undefined;
}

export type Corner = { x: number; y: number };

const isCorner = (value: unknown): value is Corner =>
  typeof value === 'object' &&
  value !== null &&
  Number.isFinite((value as Corner).x) &&
  Number.isFinite((value as Corner).y);

/** A plot's corners in pixels of that picture. Without a readable outline the plot stays off the map. */
export function outlineOf(SVGPath: Maybe<string>): Corner[] | undefined {
  try {
    const corners: unknown = JSON.parse(SVGPath ?? '');
    return Array.isArray(corners) && corners.length >= 3 && corners.every(isCorner) ? corners : undefined;
  } catch {
    return undefined;
  }
}

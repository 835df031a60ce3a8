import { termOf, type Condition, type Filters } from '@/graphql/filters';

import { listOf, type Settings } from './settings';

function patternOf({ matchSpaces, matchFullString, searchFields }: Partial<Settings>, search: string) {
  if (matchSpaces) return `%${search.replaceAll(' ', '%')}%`;
  return matchFullString && searchFields?.length ? `%${search}%` : `${search}%`;
}

/** The variables of a picker's list for what has been typed into its search. */
export function getVariables(
  settings: Partial<Settings>,
  search = '',
): { Filters: Filters } & Readonly<Record<string, unknown>> {
  const {
    searchFields,
    defaultCondition,
    disp,
    minThreshold = 0,
    conditions,
    itemKey = '',
    variables,
  } = settings;
  const found: Condition[] = [...(settings.customCondition ?? [])];

  const fields = searchFields?.length ? searchFields : defaultCondition ? listOf(disp) : [];
  if (fields.length && search.length >= minThreshold) {
    const pattern = patternOf(settings, termOf(search));
    const searched = fields.flatMap((field, at): Condition[] => [
      ...(at ? (['or'] as const) : []),
      `${field},ilike,${pattern}`,
    ]);
    found.push(...(found.length ? (['and', '(', ...searched, ')'] as const) : searched));
  }

  const fixed = conditions ?? [];
  const Conditions =
    fixed.length && found.length
      ? [...fixed, 'and' as const, '(' as const, ...found, ')' as const]
      : [...fixed, ...found];
  const { distinct, snakeCols, skipPkSort, sort, hierarchy, inFilter } = settings;
  return {
    Filters: {
      Conditions,
      ...(distinct && { Distinct: distinct }),
      ...(snakeCols ? { SnakeCols: snakeCols } : null),
      ...(skipPkSort ? { SkipPkSort: skipPkSort } : null),
      Sort: sort ?? [{ Field: itemKey, Order: 'asc' }],
      ...(hierarchy && { Hierarchy: hierarchy }),
      ...(inFilter ? { In: inFilter } : null),
    },
    ...variables,
  };
}

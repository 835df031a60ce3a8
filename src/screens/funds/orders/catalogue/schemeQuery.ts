import { termOf, type Condition } from '@/graphql/filters';

/** What a list of schemes is narrowed by. Every other category is a sub-category of the server. */
export type SchemeQuery = { category: string; text: string };

export const RECOMMENDED = 'Recommended';
export const ALL = 'All';
export const firstQuery: SchemeQuery = { category: RECOMMENDED, text: '' };

/** The recommendations cannot be searched, so typing leaves them. */
export const typed = ({ category }: SchemeQuery, text: string): SchemeQuery => ({
  text,
  category: category === RECOMMENDED && text.trim() ? ALL : category,
});

export function buildConditions({ category, text }: SchemeQuery): Condition[] {
  const conditions: Condition[] = [];
  if (category !== ALL && category !== RECOMMENDED)
    conditions.push('and', `FundDetail.FdSubCat.SubCategoryName,=,${category}`);
  if (text.trim()) conditions.push('and', `PlanName,ilike,%${termOf(text).replaceAll(' ', '%')}%`);
  return conditions.slice(1);
}

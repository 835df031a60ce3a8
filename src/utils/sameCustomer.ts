import { isAlike } from './alike';

type Text = string | number | null;
/** What tells who somebody is. The `Id` is that of his record, if he has one. */
export type Person = { Id?: string | null; FullName?: Text; Mobile?: Text };

/** Names somebody without his record. His number alone does not: a family may share a phone. */
export const numberAndName = ({ Mobile, FullName }: Person): string =>
  `${Mobile ?? ''} ${FullName ?? ''}`.toLowerCase().replaceAll(/\s+/g, ' ').trim();

/**
 * Whether two are the same customer: one record is, two records are not. Somebody without one, such as a customer who
 * was typed, is known by his number and his name.
 */
export const isSameCustomer = (one: Person, other: Person): boolean =>
  one.Id && other.Id
    ? one.Id === other.Id
    : Boolean(one.Mobile) && numberAndName(one) === numberAndName(other);

/** Whether only a slip in somebody's name or in his number was mended. Where both differ, somebody else is meant. */
export const isCorrected = (before: Person, now: Person): boolean =>
  (['FullName', 'Mobile'] as const).some((part) => before[part] && isAlike(before[part], now[part]));

import { stringToHash } from './string';

/** The colour, or set of colours, that a name always gets from a palette. */
export function avatarColor<Color>(name: string, palette: readonly [Color, ...Color[]]): Color {
  return palette[(stringToHash(name) >>> 0) % palette.length] ?? palette[0];
}

const staffGrounds = [
  '#6366f1',
  '#10b981',
  '#f59e0b',
  '#ef4444',
  '#8b5cf6',
  '#06b6d4',
  '#84cc16',
  '#f97316',
] as const;
/** The ground of a colleague's initials. */
export const staffColor = (name?: string | null): string => avatarColor(name ?? '', staffGrounds);

const personGrounds = [
  '#6366f1',
  '#f59e0b',
  '#10b981',
  '#ef4444',
  '#8b5cf6',
  '#0ea5e9',
  '#f43f5e',
  '#84cc16',
] as const;
/** The ground of the initials of an investor, or of somebody who has a task. */
export const personColor = (name: string): string => avatarColor(name, personGrounds);

/** The first letters of the first two words, "Pune - Karve Nagar" being PK; a single one gives its first `ofOne` letters. */
export function initialsOf(name: string, ofOne = 1): string {
  const [first = '?', second] = name.split(/[\s–—-]+/).filter(Boolean);
  const letters = second === undefined ? first.slice(0, ofOne) : first.charAt(0) + second.charAt(0);
  return letters.toUpperCase();
}

const grounds = ['#5B9BD5', '#9B7ED6', '#4FB88A', '#E07B54', '#4BACC6', '#F4A460', '#7B68EE'] as const;
/** The ground of a customer's initials. */
export const colorOf = (name: string): string =>
  grounds[(name ? name.charCodeAt(0) : 0) % grounds.length] ?? grounds[0];

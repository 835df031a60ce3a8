import { roundTo } from '../../src/utils/amounts';

/** Rupees rounded to the paisa, just as the app writes them: an invoice has one total. */
export const rounded = (amount: number) => roundTo(amount);

/** What is missing counts as 0. */
export const sumOf = <Item>(items: readonly Item[], read: (item: Item) => number | null | undefined) =>
  items.reduce((sum, item) => sum + (read(item) ?? 0), 0);

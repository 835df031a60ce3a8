/** Rupees rounded to the paisa. */
export const rounded = (amount: number) => Math.round(amount * 100) / 100;

/** What is missing counts as 0. */
export const sumOf = <Item>(items: readonly Item[], read: (item: Item) => number | null | undefined) =>
  items.reduce((sum, item) => sum + (read(item) ?? 0), 0);

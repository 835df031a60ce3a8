/** Readers for what comes from outside, whatever it really is. */

export type Input = Record<string, unknown>;

/** How the app says that a column names no record. */
export const noRecord = '00000000-0000-0000-0000-000000000000';

export const isInput = (value: unknown): value is Input =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** An object, or an empty one. */
export const asInput = (value: unknown): Input => (isInput(value) ? value : {});

/** A text, a number written out, or nothing at all as the empty text. */
export const asText = (value: unknown): string =>
  typeof value === 'string'
    ? value
    : typeof value === 'number' || typeof value === 'boolean'
      ? String(value)
      : '';

/** A list; one value stands for a list of one. */
export const asList = (value: unknown): unknown[] => (Array.isArray(value) ? value : value ? [value] : []);

/** The `Args` of a list's `Filters`: switches that only its own rule knows. */
export const switchesOf = (args: Input): Input => asInput(asInput(args.Filters).Args);

import { amountOf } from '@/utils/amounts';
import type { PlainRoute } from '@/utils/navigation';

import type { Proposal } from '../report/htmlView';

/** A key of the translations, or several that are joined by blanks. */
export type Words = string | readonly string[];

export const say = (t: (key: string) => string, words: Words): string =>
  typeof words === 'string' ? t(words) : words.map((word) => t(word)).join(' ');

export type Option = { label: Words; value: string };

export type NumberInput = {
  label: Words;
  unit?: '₹' | '%' | 'Yr';
  /** The slider's ends. A typed value may lie below them. */
  min: number;
  max: number;
  step?: number;
  /** The most that can be typed; else `max`. The slider may reach further. */
  cap?: number;
  decimals?: boolean;
  /** An emptied box stays empty. */
  lenient?: boolean;
  /** An amount without commas. */
  plain?: boolean;
  /** The thumb stands at the whole part of the value. */
  floors?: boolean;
  maxLength?: number;
  readOnly?: boolean;
  /** Written under the slider's ends. */
  ends?: readonly [string, string];
};

export type Row<Key extends string = string> =
  | ({
      kind: 'number';
      key: Key;
      /** What a press on the label sets. */ switches?: readonly [Key, string];
    } & NumberInput)
  | { kind: 'fixed'; label: Words; text: string }
  | { kind: 'radio'; key: Key; label: Words; options: readonly Option[]; direction?: 'column' }
  | { kind: 'list'; key: Key; label: Words; options: readonly Option[] }
  /** Both are held as milliseconds. */
  | { kind: 'dates'; start: Key; end: Key }
  | { kind: 'note'; text: string }
  | { kind: 'notes'; heading: string; lines: readonly string[] };

export type Slice = readonly [label: Words, amount: number];
export type Result = readonly [label: Words, text: string, warns?: boolean];

/** What the ring and the strip under it show. */
export type Figures = { slices: readonly Slice[]; centre: Result; results: readonly Result[] };

type From<Key extends string, Made> = (numbers: Record<Key, number>, texts: Record<Key, string>) => Made;

/** The button at the foot. */
export type Action<Key extends string = string> =
  /** "Read more": a page of the web site, without the calculator that it has itself. */
  { page: string; hides?: string } | { text: string; route: PlainRoute } | { proposal: From<Key, Proposal> };

/** A calculator. Every input is held as the text that was typed or chosen. */
export type Description<Key extends string = string> = {
  /** Stands before "Calculator" in the title. */
  name: Words;
  initial: Record<Key, string>;
  rows: (texts: Record<Key, string>) => readonly Row<NoInfer<Key>>[];
  figures: From<NoInfer<Key>, Figures>;
  action: Action<NoInfer<Key>>;
};

/** Checks rows and formulas against the keys of `initial`. */
export const described = <Key extends string>(description: Description<Key>) =>
  description as unknown as Description;

/** What is no number counts as 0. */
export const numbersOf = <Key extends string>(texts: Record<Key, string>) =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, amountOf(text)])) as Record<
    Key,
    number
  >;

/** The inputs after a choice: where another range now holds, a number beyond it becomes its most. */
export function withinRanges({ rows }: Pick<Description, 'rows'>, texts: Record<string, string>) {
  const beyond = rows(texts).flatMap((row) => {
    if (row.kind !== 'number') return [];
    const most = Math.max(row.max, row.cap ?? 0);
    return amountOf(texts[row.key]) > most ? [[row.key, String(most)]] : [];
  });
  return { ...texts, ...(Object.fromEntries(beyond) as Record<string, string>) };
}

const numberRow =
  (usual: Partial<NumberInput>) =>
  <Key extends string>(
    key: Key,
    label: Words,
    [min, max]: readonly [number, number],
    own?: Partial<NumberInput>,
  ) =>
    ({ kind: 'number', key, label, min, max, ...usual, ...own }) as const;

export const amountRow = numberRow({ unit: '₹' });
export const percentRow = numberRow({ unit: '%', decimals: true });
export const yearsRow = numberRow({ unit: 'Yr' });
export const countRow = numberRow({});

/** Options that are held as they read. */
export const optionsOf = (...values: string[]): Option[] => values.map((value) => ({ label: value, value }));

import type { TypedDocumentNode } from '@apollo/client';
import type { ComponentType, ReactNode, RefObject } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { Condition, Filters, Hierarchy, Path, Sort } from '@/graphql/filters';
import { term } from '@/translations';
import { getValForKey, plainText } from '@/utils/string';

import { type Values } from '../formState/paths';

export type { Values } from '../formState/paths';

/** A record of any shape may have any path. */
type PathOf<Row> = string extends keyof Row ? string : Path<Row>;
type Paths<Row> = PathOf<Row> | readonly PathOf<Row>[];

/** A list document: it takes `Filters` and answers a count and a list. */
export type ListQuery<Data = unknown> = TypedDocumentNode<Data, { Filters: Filters }>;

/** What a form holds of the row that was picked. */
export type Picked = { value: string; label: string };

/** What a row of one's own receives. */
export type RowProps<Row = Values> = {
  props: PickerSettings<Row>;
  item: Row;
  index: number;
  /** Whether the row is chosen. */
  chosen: boolean;
  /** The list's search. */
  selected?: { search: string };
  /** Closes the panel. Missing on the picker screen, which the user leaves himself or by `navigation`. */
  closeModal?: () => void;
  /** Runs an action once for a double tap. */
  debounce: (action: () => void) => void;
  /** The chosen records of a multiple picker; a row puts a new list here and reports it by `props.onFormChange`. */
  items: RefObject<Row[]>;
};

/** How a picker finds, shows and reports its entries. */
export type PickerSettings<Row = Values> = {
  /** Chooses from the server's records, else from `options`. */
  query?: ListQuery;
  options?: readonly Row[];
  /** The path of a record's key. It is also the order of the list, unless `sort` says another. */
  itemKey: PathOf<Row>;
  /** What is shown of a record, and searched. */
  disp?: Paths<Row>;
  dispKey?: Paths<Row>;
  /** Shows the paths of this setting, while `disp` is searched. */
  dispPref?: 'disp' | 'dispKey';
  separator?: string;
  /** The records are fixed words of the server, such as statuses: they are shown in the user's language. */
  terms?: boolean;

  /** A key, a pair of `value` and `label`, or with `saveItem` a record; with `multi` a list of records. */
  value?: unknown;
  saveItem?: boolean;
  multi?: boolean;
  defFirstValue?: boolean;
  /** Shown while nothing is chosen. */
  defaultValue?: unknown;
  /** Gets the chosen record; with `multi` the whole new list. */
  onFormChange?: (chosen: never) => void;

  /** What is chosen can be taken back. */
  optional?: boolean;

  label?: string;
  placeholder?: string;
  /** Stands above the list and in its search box. */
  title?: string;
  name?: string;
  allowEdit?: boolean;
  /** Anything but "screen" opens the list in place. */
  type?: 'bottom' | 'screen';
  /** Opens the list as a screen of its own. */
  newScreen?: boolean;

  RenderItem?: ComponentType<RowProps<Row>>;
  /** Drawn under the list; `close` leaves it, wherever it stands. */
  renderButton?: ComponentType<{ closeModal?: () => void; close: () => void }>;
  /** Drawn in place of the field. */
  CustomView?: ReactNode;
  CustomLabel?: ReactNode;
  icon?: ReactNode;
  color?: string;
  placeholderColor?: string;
  minHeight?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;

  skipCount?: number;
  /** Records shown ahead of the server's. */
  manualOpts?: readonly Partial<Row>[];
  conditions?: readonly Condition[];
  customCondition?: readonly Condition[];
  /** What the server searches, in place of `disp`. */
  searchFields?: readonly string[];
  /** False where the server cannot search what is shown: the phone does it then, as with `terms`. */
  defaultCondition?: boolean;
  matchFullString?: boolean;
  matchSpaces?: boolean;
  /** How many letters a search needs. */
  minThreshold?: number;
  sort?: Sort[];
  hierarchy?: Hierarchy;
  distinct?: string[];
  snakeCols?: unknown;
  skipPkSort?: unknown;
  inFilter?: unknown;
  variables?: Readonly<Record<string, unknown>>;
};

/** The settings as the picker itself sees them, whatever its records. */
export type Settings = PickerSettings;

/** What the open list is given, whether its choices are fixed or the server's. */
export type ListProps = {
  props: Settings;
  /** Closes the panel that holds the list. */
  closeModal?: () => void;
  /** Leaves a list that stands on a screen of its own. */
  leave?: () => void;
};

export const listOf = <T>(value: T | readonly T[] | null | undefined): readonly T[] =>
  value === null || value === undefined ? [] : Array.isArray(value) ? (value as readonly T[]) : [value as T];

/** A number equals its text. */
export const isSameKey = (one: unknown, other: unknown) =>
  plainText(one) !== '' && plainText(one) === plainText(other);

/** The values at the display paths in one text; what is empty, zero or false is left out. */
export const getLabel = (
  record: unknown,
  paths: string | readonly string[] | null | undefined,
  separator = ' | ',
): string =>
  listOf(paths)
    .map((path) => getValForKey(record, path))
    .filter(Boolean)
    .join(separator);

const shownPaths = ({ disp, dispKey, dispPref }: Settings) =>
  dispPref ? { disp, dispKey }[dispPref] : (disp ?? dispKey);

/** The key of the one chosen entry. */
export function chosenKey({ value, itemKey }: Settings): unknown {
  const held = getValForKey(value, itemKey) ?? value;
  return typeof held === 'object' && held !== null && 'value' in held && held.value ? held.value : held;
}

/** What the closed field shows. */
export function fieldText(settings: Settings): string {
  const { value, options, itemKey, defFirstValue, defaultValue, separator, multi, disp, dispKey } = settings;
  if (multi) {
    return listOf(value as Values[] | undefined)
      .map((record) => getLabel(record, disp ?? dispKey))
      .join(', ');
  }
  const missing = value === undefined || value === null || value === '';
  let text: unknown = value;
  if (options?.length && missing && defFirstValue) text = options[0]?.[itemKey];
  else if (options && !missing) {
    const key = chosenKey(settings);
    const option = options.find((entry) => isSameKey(getValForKey(entry, itemKey) ?? entry.value, key));
    text = option?.label ?? option ?? (typeof value === 'object' ? value : undefined);
  }
  if (typeof text === 'object' && text !== null) {
    text = getLabel(text, shownPaths(settings), separator) || (text as Values).label;
  }
  return plainText(text) || plainText(defaultValue);
}

/** The same in the user's language. */
export function shownText(settings: Settings, t: (keys: string | string[]) => string): string {
  const text = fieldText(settings);
  return settings.terms ? t(term(text)) : text;
}

/** A row's texts: the first is its title. */
export function rowParts(settings: Settings, item: Values): string[] {
  const paths = listOf(shownPaths(settings));
  const parts = paths.length
    ? paths
        .map((path) => getValForKey(item, path))
        .filter((part) => part !== null && typeof part !== 'object')
    : plainText(item[settings.itemKey]).split('|');
  return parts.map((part) => plainText(part).trim()).filter(Boolean);
}

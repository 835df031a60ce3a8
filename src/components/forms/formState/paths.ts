export type Values = Record<string, unknown>;

/** "Owner.Name", "Holder.0.Name" and "Holder[0].Name" as their steps. */
const toSteps = (path: string): string[] => path.split(/[.[\]]+/).filter(Boolean);

/** One spelling for each path. */
export const toName = (path: string): string => toSteps(path).join('.');

function isPlain(value: unknown): value is Values {
  if (typeof value !== 'object' || value === null) return false;
  const prototype: unknown = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

const isBranch = (value: unknown): value is Values => isPlain(value) || Array.isArray(value);

export function getAt(values: unknown, path: string): unknown {
  let value = values;
  for (const step of toSteps(path)) {
    if (typeof value !== 'object' || value === null || !Object.hasOwn(value, step)) return undefined;
    value = (value as Values)[step];
  }
  return value;
}

const isIndex = (step: string | undefined) => step !== undefined && /^\d+$/.test(step);

function change(
  branch: unknown,
  [step, ...rest]: string[],
  write: (holder: Values, step: string) => void,
): unknown {
  if (step === undefined) return branch;
  const holder = (
    Array.isArray(branch)
      ? [...(branch as unknown[])]
      : isPlain(branch)
        ? { ...branch }
        : isIndex(step)
          ? []
          : {}
  ) as Values;
  if (!rest.length) write(holder, step);
  else holder[step] = change(Object.hasOwn(holder, step) ? holder[step] : undefined, rest, write);
  return holder;
}

/** The values with another one at the path. What lies beside the path is shared, nothing is written into. */
export const setAt = (values: Values, path: string, value: unknown): Values =>
  change(values, toSteps(path), (holder, step) => {
    holder[step] = value;
  }) as Values;

export const removeAt = (values: Values, path: string): Values =>
  getAt(values, path) === undefined
    ? values
    : (change(values, toSteps(path), (holder, step) => {
        delete holder[step];
      }) as Values);

/**
 * A copy that shares no object or list with the original. Unlike JSON and `structuredClone` it keeps functions,
 * patterns and keys without a value; files and other instances stay what they are.
 */
export function deepCopy<T>(value: T): T {
  if (Array.isArray(value)) return value.map(deepCopy) as T;
  if (value instanceof Date) return new Date(value) as T;
  if (value instanceof RegExp) return new RegExp(value) as T;
  if (!isPlain(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, member]) => [key, deepCopy(member)])) as T;
}

/** Lays a patch over values: plain objects key by key, everything else replaces what was there. */
export function merge(values: Values, patch: Values): Values {
  const merged = { ...values };
  for (const [key, value] of Object.entries(patch)) {
    const old = Object.hasOwn(merged, key) ? merged[key] : undefined;
    merged[key] = isPlain(value) && isPlain(old) ? merge(old, value) : deepCopy(value);
  }
  return merged;
}

/** The paths of the plain values. An empty object or list and a date hold none. */
export function leafPaths(values: unknown, before = ''): string[] {
  if (isBranch(values)) {
    return Object.entries(values).flatMap(([key, value]) =>
      leafPaths(value, before ? `${before}.${key}` : key),
    );
  }
  return !before || (typeof values === 'object' && values !== null) ? [] : [before];
}

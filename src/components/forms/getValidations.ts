// No screen uses this.
import type { Translate } from '@/utils/string';

import type { Rules } from './formState/types';
import * as sets from './rules';

/** The rule set of the first name that has one, made with the translation function alone. */
export function getValidations(names: readonly string[], t: Translate): Rules | null {
  for (const name of names) {
    const make = (sets as Record<string, unknown>)[name];
    const rules: unknown = typeof make === 'function' && make.length === 1 ? make(t) : null;
    if (typeof rules === 'object' && rules !== null) return rules;
  }
  return null;
}

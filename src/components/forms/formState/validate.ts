import { readAmount } from '@/utils/amounts';
import { equals, plainText } from '@/utils/string';

import { getAt, leafPaths, setAt, type Values } from './paths';
import type { FieldEntry, FormRecord } from './record';
import type { Rules } from './types';

export const isEmpty = (value: unknown): boolean =>
  value == null || value === '' || (Array.isArray(value) && !value.length);

/** A number and its text are the same value, and so are all the ways of holding nothing. */
export const isSame = (a: unknown, b: unknown): boolean =>
  equals(a, b) || (isEmpty(a) && isEmpty(b)) || (plainText(a) !== '' && plainText(a) === plainText(b));

/** Changes when a default does. Times count by the minute: "now", made anew on each drawing, is no news. */
export const defaultKey = (value: unknown): string =>
  JSON.stringify(value ?? '').replaceAll(/(T\d\d:\d\d):\d\d\.\d{3}Z/g, '$1');

const lengthOf = (value: unknown) =>
  typeof value === 'string' || Array.isArray(value) ? value.length : Number.NaN;
/** What cannot be read is neither too little nor too much. */
const numberOf = (value: unknown) => readAmount(plainText(value)) ?? Number.NaN;

/** What one rule says to a value: a message, or false when it has no objection. */
export function validateRule(rules: Rules, rule: keyof Rules, value: unknown): unknown {
  switch (rule) {
    case 'required': {
      const { required } = rules;
      const asked = typeof required === 'object' ? required.value : required;
      if (value || asked === false || asked === undefined) return false;
      return (
        (typeof required === 'object' ? required.message : typeof required === 'string' && required) ||
        'Field is required'
      );
    }
    case 'pattern': {
      const { pattern } = rules;
      return (
        Boolean(pattern && value && !new RegExp(pattern.value).test(plainText(value))) && pattern?.message
      );
    }
    case 'validate': {
      const checks =
        typeof rules.validate === 'function' ? [rules.validate] : Object.values(rules.validate ?? {});
      for (const check of checks) {
        const outcome = check(value);
        if (outcome !== true) return outcome;
      }
      return false;
    }
    // An optional text may be emptied again, whatever its shortest length.
    case 'minLength':
      return (
        Boolean(rules.minLength && value !== '' && lengthOf(value) < rules.minLength.value) &&
        rules.minLength?.message
      );
    case 'maxLength':
      return Boolean(rules.maxLength && lengthOf(value) > rules.maxLength.value) && rules.maxLength?.message;
    case 'min':
      return Boolean(rules.min && numberOf(value) < rules.min.value) && rules.min?.message;
    case 'max':
      return Boolean(rules.max && numberOf(value) > rules.max.value) && rules.max?.message;
    default:
      return false;
  }
}

/** The message of the first failing rule, in the order of the rules. */
export function complaintOf(rules: Rules = {}, value: unknown): string | undefined {
  for (const name of Object.keys(rules) as (keyof Rules)[]) {
    const message = validateRule(rules, name, value);
    if (message !== false) return plainText(message);
  }
  return undefined;
}

/**
 * Checks every registered field that holds a plain value. Fields holding an object, a list or a date pass: screens
 * test those themselves. Any field that differs from its default is dirty.
 */
export function validateAll({ fieldVals, _fields }: Pick<FormRecord, 'fieldVals' | '_fields'>) {
  const plain = new Set(leafPaths(fieldVals));
  const checked: Record<string, FieldEntry> = {};
  let errors: Values = {};
  for (const [name, entry] of Object.entries(_fields)) {
    const value = getAt(fieldVals, name);
    const message = plain.has(name) ? complaintOf(entry.rules, value) : undefined;
    const error = message === undefined ? null : { message };
    checked[name] = { ...entry, isDirty: !isSame(value, entry.defaultValue), valid: !error, error };
    if (error) errors = setAt(errors, name, error);
  }
  return { _fields: checked, isValid: !Object.keys(errors).length, errors };
}

export const calcIsDirty = ({ _fields }: Pick<FormRecord, '_fields'>): boolean =>
  Object.values(_fields).some((entry) => entry.isDirty);

import { getAt, leafPaths, plainText, setAt, type Values } from './paths';
import type { FieldEntry, FormRecord } from './record';
import type { Rules } from './types';

/** A number and its text are the same value. */
export const isSame = (a: unknown, b: unknown): boolean =>
  Object.is(a, b) || (plainText(a) !== '' && plainText(a) === plainText(b));

const lengthOf = (value: unknown) =>
  typeof value === 'string' || Array.isArray(value) ? value.length : Number.NaN;
const numberOf = (value: unknown) => Number.parseFloat(plainText(value));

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

/** A field still at its default passes; otherwise the first failing rule, in the order of the rules, counts. */
function validate(entry: FieldEntry, value: unknown): FieldEntry {
  const names = Object.keys(entry.rules ?? {}) as (keyof Rules)[];
  if (!names.length) return { ...entry, valid: true, error: null };
  if (entry.defaultValue != null && isSame(value, entry.defaultValue)) {
    return { ...entry, isDirty: false, valid: true, error: null };
  }
  for (const name of names) {
    const message = validateRule(entry.rules ?? {}, name, value);
    if (message !== false)
      return { ...entry, isDirty: true, valid: false, error: { message: message as string } };
  }
  return { ...entry, isDirty: true, valid: true, error: null };
}

/**
 * Checks every registered field that holds a plain value. Fields holding an object, a list or a date pass: screens
 * test those themselves.
 */
export function validateAll({ fieldVals, _fields }: Pick<FormRecord, 'fieldVals' | '_fields'>) {
  const checked = { ..._fields };
  let errors: Values = {};
  let isValid = true;
  for (const path of leafPaths(fieldVals)) {
    const entry = checked[path];
    if (!entry) continue;
    const result = validate(entry, getAt(fieldVals, path));
    checked[path] = result;
    if (result.error) {
      errors = setAt(errors, path, result.error);
      isValid = false;
    }
  }
  return { _fields: checked, isValid, errors };
}

export const calcIsDirty = ({ fieldVals, _fields }: Pick<FormRecord, 'fieldVals' | '_fields'>): boolean =>
  leafPaths(fieldVals).some((path) => _fields[path]?.isDirty);

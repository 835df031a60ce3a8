import { plainDigits } from './amounts';

/**
 * The digits of what was typed or pasted, without the country's or the trunk's prefix when a whole number follows it.
 * Too many or too few stay as they are, for the field's rule to see.
 */
export function mobileIn(typed: string): string {
  const digits = plainDigits(typed).replace(/\D/g, '');
  return /^(?:(?:00)?91|0)(\d{10})$/.exec(digits)?.[1] ?? digits;
}

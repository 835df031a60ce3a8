/** The mobile number in what was typed or pasted, without the country's or the trunk's prefix. */
export function mobileIn(typed: string): string {
  const digits = typed.replace(/\D/g, '');
  return /^(?:(?:00)?91|0)(\d{10})$/.exec(digits)?.[1] ?? digits.slice(0, 10);
}

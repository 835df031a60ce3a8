import { openLink } from '@/platform/openLink';

type Missing = null | undefined;

/** An Indian number with its "+91". Records may hold anything, so only what reads as a number gives one. */
export function numberToDial(mobile: string | Missing): string | undefined {
  const text = mobile?.trim() ?? '';
  if (!/^\+?[\d -]+$/.test(text)) return undefined;
  const digits = text.replace(/\D/g, '');
  return digits ? `+91${digits.length > 10 ? digits.replace(/^(0|91)/, '') : digits}` : undefined;
}

/** Calls an Indian mobile number. */
export async function dial(mobile: string | Missing): Promise<void> {
  const number = numberToDial(mobile);
  if (!number) return;
  if (!(await openLink(`tel:${number}`))) console.error('Failed to open dialer:', 'no app takes the call');
}

/** Starts a mail. Nothing in the address can add to the message. */
export async function mail(address: string | Missing): Promise<void> {
  if (address?.trim()) await openLink(`mailto:${encodeURIComponent(address.trim())}`);
}

/** Opens a web address that a record holds; nothing but http and https. */
export async function openPage(address: string | Missing): Promise<boolean> {
  const url = address?.trim() ?? '';
  return /^https?:\/\//i.test(url) && openLink(url);
}

import { openLink } from '@/platform/openLink';

type Missing = null | undefined;

/** Calls an Indian mobile number. Records may hold anything, so only what reads as a number is dialled. */
export async function dial(mobile: string | Missing): Promise<void> {
  const text = mobile?.trim() ?? '';
  if (!/^\+?[\d -]+$/.test(text)) return;
  const digits = text.replace(/\D/g, '');
  const number = digits.length > 10 ? digits.replace(/^(0|91)/, '') : digits;
  if (!(await openLink(`tel:+91${number}`))) console.error('Failed to open dialer:', 'no app takes the call');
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

import { sendOut } from './presentations';

const PAGE = /^https?:/i;
const CONTACT = /^(tel|mailto|sms):/i;

/** Pages open in a tab of their own; numbers and mail addresses go to the system, without leaving an empty tab. */
export async function openLink(url: string): Promise<boolean> {
  if (PAGE.test(url)) window.open(url, '_blank', 'noopener,noreferrer');
  else if (CONTACT.test(url)) await sendOut(() => window.location.assign(url));
  else return false;
  return true;
}

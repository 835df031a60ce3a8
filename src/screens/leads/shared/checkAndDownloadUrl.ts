import { openPage } from '@/utils/contactLinks';
import { isSafeAddress } from '@/utils/safeAddress';

const LONGEST = 5000;

/**
 * Opens the document at an address, if there is one and it is still wanted. The store answers XML for a file that it
 * does not have.
 */
export async function checkAndDownloadUrl(address: string, isWanted: () => boolean): Promise<boolean> {
  if (!/^https?:\/\//i.test(address) || !isSafeAddress(address)) return false;
  const patience = new AbortController();
  const timer = setTimeout(() => patience.abort(), LONGEST);
  try {
    const { ok, headers } = await fetch(address, { method: 'HEAD', signal: patience.signal });
    if (!ok || /(application|text)\/xml/i.test(headers.get('content-type') ?? '')) return false;
    if (isWanted()) await openPage(address);
    return true;
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
}

import { isSafeAddress } from '@/utils/safeAddress';

const LONGEST = 5000;

/** Whether a document lies at an address. The store answers XML for a file that it does not have. */
export async function isDocumentAt(address: string): Promise<boolean> {
  if (!/^https?:\/\//i.test(address) || !isSafeAddress(address)) return false;
  const patience = new AbortController();
  const timer = setTimeout(() => patience.abort(), LONGEST);
  try {
    const { ok, headers } = await fetch(address, { method: 'HEAD', signal: patience.signal });
    return ok && !/(application|text)\/xml/i.test(headers.get('content-type') ?? '');
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
}

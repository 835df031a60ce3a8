import { wellFormed } from '@/platform/wellFormed';
import { buildConfig } from '@/settings';

const parse = (text: string): URL | undefined => {
  // A web view takes a backslash for a slash and other readers do not: they would disagree about the host.
  if (text.includes('\\')) return undefined;
  try {
    return new URL(text);
  } catch {
    return undefined;
  }
};

export const isWebAddress = (text: string): boolean => /^https?:$/.test(parse(text)?.protocol ?? '');

/** A page of the platform's own web sites: over https, on exactly one of their hosts. */
export const isOwnSite = (text: string): boolean => {
  const address = parse(text);
  return address?.protocol === 'https:' && buildConfig.ownWebHosts.includes(address.host);
};

/**
 * The address to load for the one that a screen asks for; nothing when it is no web address. Doubled slashes
 * collapse first, so that the text that is judged is the one that is loaded. Only the platform's own pages get
 * the token.
 */
export function addressToLoad(url: string, token = ''): string | undefined {
  // Before iOS 17 an iPhone mends an address that holds a blank by itself, and spoils the "#" behind it.
  const text = wellFormed(url.replaceAll('//', '/').replaceAll(':/', '://'));
  if (!isWebAddress(text)) return undefined;
  if (url.includes(buildConfig.mfPortalMarker)) return text;
  // The pages carry their own parameters in the path: the "?" is theirs to expect.
  const address = `${text}?isApp=true`;
  return isOwnSite(address) ? `${address}&token=${token}` : address;
}

import { Linking, Platform } from 'react-native';

const ALLOWED = /^(https?|tel|mailto|sms|upi):/i;

/**
 * Before iOS 17 an iPhone takes "tel:98765 43210" for a file of the app, and opens nothing; in a page's address it
 * writes the "%" and "#" anew together with the blank. What is written rightly already stays as it is.
 */
const forIphone = (url: string) => encodeURI(url).replaceAll('%25', '%');

/** Hands an address to the system. Answers whether it was opened; other schemes never are. */
export async function openLink(url: string): Promise<boolean> {
  if (!ALLOWED.test(url)) return false;
  try {
    await Linking.openURL(Platform.OS === 'ios' ? forIphone(url) : url);
    return true;
  } catch {
    return false;
  }
}

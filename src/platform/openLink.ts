import { Linking } from 'react-native';

const ALLOWED = /^(https?|tel|mailto|sms|upi):/i;

/** Hands an address to the system. Answers whether it was opened; other schemes never are. */
export async function openLink(url: string): Promise<boolean> {
  if (!ALLOWED.test(url)) return false;
  try {
    await Linking.openURL(url);
    return true;
  } catch {
    return false;
  }
}

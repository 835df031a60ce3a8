import { Linking, Platform } from 'react-native';

import { sendOut } from './presentations';
import { wellFormed } from './wellFormed';

/** The phone's own schemes, what pages share by, and the apps that pay by UPI: an iPhone's payment pages call each by its own. */
const ALLOWED =
  /^(https?|tel|mailto|sms|whatsapp|upi|amazonpay|bhim|credpay|gpay|navipay|paytmmp|phonepe|tez):/i;

/** For Android, pages write "upi://pay?…" as "intent://pay?…#Intent;scheme=upi;…;end", which only browsers understand. */
const withoutIntent = (url: string) =>
  url.replace(/^intent:([^#]*)#Intent;(?:.*;)?scheme=([a-z][a-z\d+.-]*);.*$/is, '$2:$1');

/** Hands an address to the system. Answers whether it was opened; other schemes never are. */
export async function openLink(address: string): Promise<boolean> {
  const url = withoutIntent(address);
  if (!ALLOWED.test(url)) return false;
  try {
    // Before iOS 17 an iPhone takes "tel:98765 43210" for a file of the app, and opens nothing.
    await sendOut(() => Linking.openURL(Platform.OS === 'ios' ? wellFormed(url) : url));
    return true;
  } catch {
    return false;
  }
}

import { Alert } from './alert';
import { wholeText, type SharedText } from './sharedText';

function offerCopy(title: string, text: string): true {
  Alert.alert(title, text, [
    { text: 'Close', style: 'cancel' },
    { text: 'Copy', onPress: () => void navigator.clipboard?.writeText(text).catch(() => {}) },
  ]);
  return true;
}

/** The browser's own share sheet where it has one, else a dialog that shows the text and copies it. */
export async function shareText(text: SharedText): Promise<void> {
  if (navigator.share) await navigator.share({ title: text.title, text: wholeText(text) }).catch(() => {});
  else offerCopy(text.title || 'Share', wholeText(text));
}

export const shareToWhatsApp = async (text: SharedText): Promise<boolean> =>
  offerCopy('WhatsApp', wholeText(text));

export const openWhatsAppChat = async (number: string): Promise<boolean> =>
  offerCopy('WhatsApp', `+${number.replace(/\D/g, '')}`);

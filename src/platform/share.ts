import { Linking, Platform, Share } from 'react-native';

import { present } from './presentations';
import { wholeText, type SharedText } from './sharedText';

/** Opens the share sheet. Never fails: a sheet that is closed or does not open leaves nothing to tell. */
export async function shareText(text: SharedText): Promise<void> {
  const { title, message = '', url } = text;
  // Android's sheet takes no address beside the message.
  const apart = Platform.OS === 'ios' && url && !message.includes(url);
  await present(() =>
    Share.share(apart ? { title, message, url } : { title, message: wholeText(text) }, {
      dialogTitle: title,
      subject: title,
    }),
  ).catch(() => {});
}

const toWhatsApp = (query: string): Promise<boolean> =>
  Linking.openURL(`whatsapp://send?${query}`).then(
    () => true,
    () => false,
  );

/** Hands a text to WhatsApp, which asks for whom it is. Answers whether WhatsApp opened. */
export const shareToWhatsApp = (text: SharedText) =>
  toWhatsApp(`text=${encodeURIComponent(wholeText(text))}`);

/** Opens the chat with a number, country code included. Answers whether WhatsApp opened. */
export const openWhatsAppChat = (number: string) => toWhatsApp(`phone=${number.replace(/\D/g, '')}`);

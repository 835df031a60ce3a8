import { Linking, Platform, Share } from 'react-native';

import { present, sendOut } from './presentations';
import { wholeText, type SharedText } from './sharedText';

async function open(text: SharedText): Promise<void> {
  const { title } = text;
  // Android's sheet takes no address beside the message, and on an iPhone WhatsApp would show only one of them.
  const message = wholeText(text);
  if (Platform.OS !== 'ios') {
    await present(() => Share.share({ title, message }, { dialogTitle: title }));
    return;
  }
  // React Native's own sheet never answers when its user turns back within the chosen app: all others would wait for it.
  const { default: sheet } = await import('react-native-share');
  await present(() => sheet.open({ message, subject: title, failOnCancel: false }));
}

/** Opens the share sheet. Never fails: a sheet that is closed or does not open leaves nothing to tell. */
export const shareText = (text: SharedText): Promise<void> => open(text).catch(() => {});

const toWhatsApp = (query: string): Promise<boolean> =>
  sendOut(() => Linking.openURL(`whatsapp://send?${query}`)).then(
    () => true,
    () => false,
  );

/** Hands a text to WhatsApp, which asks for whom it is. Answers whether WhatsApp opened. */
export const shareToWhatsApp = (text: SharedText) =>
  toWhatsApp(`text=${encodeURIComponent(wholeText(text))}`);

/** Opens the chat with a number, country code included. Answers whether WhatsApp opened. */
export const openWhatsAppChat = (number: string) => toWhatsApp(`phone=${number.replace(/\D/g, '')}`);

import { Platform, TurboModuleRegistry, type TurboModule } from 'react-native';
import { activateOtpListener, getHash, TIMEOUT_MESSAGE } from 'react-native-otp-auto-verify';

type PhoneNumberHint = TurboModule & { showPhoneNumberHint: (options: object | null) => Promise<string> };

/** Lets the user pick one of the phone's own numbers. Empty where the phone offers none or the user declines. */
export async function requestPhoneNumber(): Promise<string> {
  // An iPhone has a module of this name too, without the method.
  if (Platform.OS !== 'android') return '';
  // Asked for by name: the package's own code fails on phones that have no such choice.
  const hint = TurboModuleRegistry.get<PhoneNumberHint>('AndroidPhoneNumberHint');
  return hint ? hint.showPhoneNumberHint(null).catch(() => '') : '';
}

/** The hashes by which a text message names this app as its reader. */
export const getAppSignatures = (): Promise<string[]> => getHash().catch(() => []);

/** Reads the text messages meant for this app until the answer is called. */
export function listenForMessages(listener: (message: string) => void): () => void {
  const started = activateOtpListener((message) => {
    if (message !== TIMEOUT_MESSAGE) listener(message);
  }).catch(() => undefined);
  return () => void started.then((subscription) => subscription?.remove());
}

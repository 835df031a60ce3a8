import * as LocalAuthentication from 'expo-local-authentication';
import { Platform } from 'react-native';

/**
 * Asks for the phone's own authentication: a fingerprint or face, else its PIN, pattern or password.
 * Gives whether the user proved to be the owner. Throws when the phone has none of these.
 */
export async function authenticate(message: string): Promise<boolean> {
  if ((await LocalAuthentication.getEnrolledLevelAsync()) === LocalAuthentication.SecurityLevel.NONE) {
    throw new Error('The phone has no lock');
  }
  const ask = () => LocalAuthentication.authenticateAsync({ promptMessage: message });
  const answer = await ask();
  if (answer.success || answer.error !== 'app_cancel' || Platform.OS !== 'android') return answer.success;
  // A question still counts as open although the screen that showed it is gone: without this, it would stay so.
  await LocalAuthentication.cancelAuthenticate();
  return (await ask()).success;
}

import * as LocalAuthentication from 'expo-local-authentication';

/**
 * Asks for the phone's own authentication: a fingerprint or face, else its PIN, pattern or password.
 * Gives whether the user proved to be the owner. Throws when the phone has none of these.
 */
export async function authenticate(message: string): Promise<boolean> {
  if ((await LocalAuthentication.getEnrolledLevelAsync()) === LocalAuthentication.SecurityLevel.NONE) {
    throw new Error('The phone has no lock');
  }
  const answer = await LocalAuthentication.authenticateAsync({
    promptMessage: message,
    disableDeviceFallback: false,
  });
  return answer.success;
}

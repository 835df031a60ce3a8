import * as LocalAuthentication from 'expo-local-authentication';

/** Thrown when the phone has no fingerprint, face, PIN, pattern or password to ask for. */
export class NoDeviceSecurity extends Error {}

/**
 * Asks for the phone's own authentication: a fingerprint or face, else its PIN, pattern or password.
 * Gives whether the user proved to be the owner.
 */
export async function authenticate(message: string): Promise<boolean> {
  if ((await LocalAuthentication.getEnrolledLevelAsync()) === LocalAuthentication.SecurityLevel.NONE) {
    throw new NoDeviceSecurity();
  }
  const answer = await LocalAuthentication.authenticateAsync({
    promptMessage: message,
    disableDeviceFallback: false,
  });
  return answer.success;
}

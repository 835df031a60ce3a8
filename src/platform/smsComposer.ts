import { isAvailableAsync, sendSMSAsync } from 'expo-sms';

import { present } from './presentations';

/** Opens the phone's composer with a message that is ready to send. Nothing happens on a phone that sends none. */
export async function composeSms(recipient: string, body: string): Promise<void> {
  try {
    if (await isAvailableAsync()) await present(() => sendSMSAsync([recipient], body));
  } catch (error) {
    console.error('The message composer did not open', error);
  }
}

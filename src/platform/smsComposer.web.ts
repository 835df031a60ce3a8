import { Alert } from './alert';
import type * as phone from './smsComposer';

/** A browser sends no text messages: it shows the one that a phone would. */
export const composeSms: typeof phone.composeSms = async (recipient, body) =>
  Alert.alert(`SMS to ${recipient}`, body);

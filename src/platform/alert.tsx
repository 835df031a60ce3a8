import { Alert as PhoneAlert } from 'react-native';

import { isCovered, whenUncovered } from './presentations';

export type AlertButton = {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
};

export type AlertOptions = {
  /** A tap outside closes the dialog, without any of its buttons. An iPhone knows no such tap. */
  cancelable?: boolean;
  /** Called after such a tap. */
  onDismiss?: () => void;
};

let round = 0;
let answeredAt = -Infinity;

export const Alert = {
  /** The system's own dialog. It waits until the app is unlocked. */
  alert: (
    title: string,
    message?: string,
    buttons: AlertButton[] = [{ text: 'OK' }],
    options?: AlertOptions,
  ) => {
    const asked = round;
    const answer = (button: AlertButton) => {
      answeredAt = Date.now();
      // An iPhone leaves an open dialog above the lock, where anybody may tap it: the owner is asked again.
      if (isCovered()) whenUncovered(ask);
      else if (asked === round) button.onPress?.();
    };
    const guarded = buttons.map((button) => ({ ...button, onPress: () => answer(button) }));
    const ask = () => {
      if (asked === round) PhoneAlert.alert(title, message, guarded, options);
    };
    whenUncovered(ask);
  },
  /** No app can close the system's dialog, but from now on its buttons do nothing else. */
  dismissAll: () => {
    round += 1;
  },
};

/** Milliseconds since a dialog's button was last pressed. */
export const sinceAnswer = () => Date.now() - answeredAt;

/** The phone draws its dialogs itself. */
export const AlertHost = () => null;

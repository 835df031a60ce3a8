import { Alert as PhoneAlert } from 'react-native';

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
  /** The system's own dialog. Without buttons it shows "OK". */
  alert: (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) => {
    const asked = round;
    const guarded = buttons?.map((button) => ({
      ...button,
      onPress: () => {
        answeredAt = Date.now();
        if (asked === round) button.onPress?.();
      },
    }));
    PhoneAlert.alert(title, message, guarded, options);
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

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

export const Alert = {
  /** The system's own dialog. Without buttons it shows "OK". */
  alert: (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) =>
    PhoneAlert.alert(title, message, buttons, options),
};

/** The phone draws its dialogs itself. */
export const AlertHost = () => null;

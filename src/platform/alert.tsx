import { Alert as PhoneAlert } from 'react-native';

export type AlertButton = {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
};

export const Alert = {
  /** The system's own dialog. Without buttons it shows "OK". */
  alert: (title: string, message?: string, buttons?: AlertButton[]) =>
    PhoneAlert.alert(title, message, buttons),
};

/** The phone draws its dialogs itself. */
export const AlertHost = () => null;

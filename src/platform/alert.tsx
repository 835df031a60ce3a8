import { AppState, Alert as PhoneAlert, Platform } from 'react-native';

import { okButton } from './okButton';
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

type Question = AlertOptions & { title: string; message?: string; buttons: AlertButton[] };

/** The first one is open. The next waits for its answer: Android would close the first, and nobody could answer it. */
let questions: Question[] = [];
/** Numbers the dialogs. A question that opens again closes its earlier dialog, and that is no answer. */
let newest = 0;
let answeredAt = -Infinity;

/** Opens the first question, again if need be. */
function open() {
  const [question] = questions;
  if (!question) return;
  const { title, message, buttons, cancelable, onDismiss } = question;
  newest += 1;
  const own = newest;
  PhoneAlert.alert(
    title,
    message,
    buttons.map((button) => ({ ...button, onPress: () => settle(question, button.onPress) })),
    {
      cancelable,
      onDismiss: () => {
        if (own !== newest) return;
        if (cancelable) settle(question, onDismiss);
        else whenUncovered(open);
      },
    },
  );
}

function settle(question: Question, action?: () => void) {
  answeredAt = Date.now();
  if (question !== questions[0]) return;
  // An iPhone leaves an open dialog above the lock, where anybody may tap it: the owner is asked again.
  if (isCovered()) return whenUncovered(open);
  questions = questions.slice(1);
  open();
  action?.();
}

// Android opens no dialog for an app that lies behind, and closes an open one when the font size changes.
AppState.addEventListener('change', (state) => {
  if (Platform.OS === 'android' && state === 'active') whenUncovered(open);
});

export const Alert = {
  /** The system's own dialog. It waits until the one before it is answered and the app is unlocked. */
  alert: (title: string, message?: string, buttons: AlertButton[] = [okButton], options?: AlertOptions) => {
    questions = [...questions, { ...options, title, message, buttons }];
    if (questions.length === 1) whenUncovered(open);
  },
  /** No app can close the system's dialog, but from now on its buttons do nothing else. */
  dismissAll: () => {
    questions = [];
  },
};

/** Milliseconds since a dialog's button was last pressed. */
export const sinceAnswer = () => Date.now() - answeredAt;

/** The phone draws its dialogs itself. */
export const AlertHost = () => null;

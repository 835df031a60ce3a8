import { useSyncExternalStore } from 'react';
import {
  Modal,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  View,
  type GestureResponderEvent,
} from 'react-native';

import type { AlertButton, AlertOptions } from './alert';
import { family } from './font';
import { okButton } from './okButton';
import { whenUncovered } from './presentations';

export type { AlertButton, AlertOptions } from './alert';

type Request = AlertOptions & { title: string; message?: string; buttons: AlertButton[] };

let waiting: Request[] = [];
let answeredAt = -Infinity;
const listeners = new Set<() => void>();
const change = (next: Request[]) => {
  waiting = next;
  listeners.forEach((listener) => listener());
};
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};

/** Asks in place of the phone itself: above the app's lock too, under which the app's own questions wait. */
export function askAbove(request: Request) {
  const others = waiting;
  change([request]);
  whenUncovered(() => change([...waiting, ...others]));
}

/** The browser has no dialog of this kind: `AlertHost` draws one request after the other. */
export const Alert = {
  alert: (title: string, message?: string, buttons: AlertButton[] = [okButton], options?: AlertOptions) =>
    whenUncovered(() => change([...waiting, { ...options, title, message, buttons }])),
  dismissAll: () => change([]),
};

function settle(request: Request) {
  answeredAt = Date.now();
  change(waiting.filter((entry) => entry !== request));
}

export const sinceAnswer = () => Date.now() - answeredAt;

/** The second half of the double tap that brought a dialog up is no answer to it. */
const once = (action: () => void) => (event: GestureResponderEvent) => {
  const { detail = 1 } = event.nativeEvent as { detail?: number };
  if (detail < 2) action();
};

/** Drawn once, above every screen. */
export function AlertHost() {
  const request = useSyncExternalStore(subscribe, () => waiting[0]);
  if (!request) return null;

  const { title, message, buttons, cancelable, onDismiss } = request;
  const answer = (button: Pick<AlertButton, 'onPress'>) => {
    settle(request);
    button.onPress?.();
  };
  // As on the phone, leaving the dialog is the answer "cancel"; a dialog without one has to be answered.
  const cancel =
    buttons.find((button) => button.style === 'cancel') ?? (buttons.length === 1 ? buttons[0] : undefined);
  const dismiss = () => answer({ onPress: onDismiss });

  return (
    <Modal
      // The newest modal stands on top: one that took over another's place would stay below the lock.
      key={title}
      transparent
      animationType="fade"
      onRequestClose={cancelable ? dismiss : () => cancel && answer(cancel)}
    >
      <View style={styles.backdrop}>
        {cancelable && (
          <Pressable
            accessible={false}
            tabIndex={-1}
            style={StyleSheet.absoluteFill}
            onPress={once(dismiss)}
          />
        )}
        <View style={styles.card} accessibilityLabel={title} role="alertdialog" aria-modal>
          <Text style={styles.title} role="heading">
            {title}
          </Text>
          {message ? (
            <ScrollView>
              <Text style={styles.message}>{message}</Text>
            </ScrollView>
          ) : null}
          <View style={[styles.buttons, buttons.length > 2 && styles.stacked]}>
            {buttons.map((button) => (
              <Pressable
                key={button.text}
                role="button"
                accessibilityLabel={button.text}
                onPress={once(() => answer(button))}
                style={({ pressed }) => [styles.button, pressed && styles.pressed]}
              >
                <Text
                  style={[
                    styles.caption,
                    button.style === 'cancel' && styles.cancel,
                    button.style === 'destructive' && styles.destructive,
                  ]}
                >
                  {button.text}
                </Text>
              </Pressable>
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: 'rgba(8, 31, 69, 0.45)',
  },
  card: {
    width: '100%',
    maxWidth: 360,
    maxHeight: '100%',
    padding: 24,
    paddingBottom: 12,
    borderRadius: 20,
    backgroundColor: '#ffffff',
    boxShadow: '0 12px 40px rgba(8, 31, 69, 0.2)',
  },
  title: { color: '#081f45', fontFamily: family('Poppins-SemiBold'), fontSize: 18 },
  message: { marginTop: 8, color: '#4d4d4d', fontFamily: family('Poppins'), fontSize: 14, lineHeight: 22 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', marginTop: 16, gap: 4 },
  stacked: { flexDirection: 'column', flexWrap: 'nowrap', alignItems: 'stretch' },
  button: { minWidth: 64, minHeight: 44, paddingHorizontal: 12, justifyContent: 'center', borderRadius: 12 },
  pressed: { backgroundColor: '#e5f0fe' },
  caption: { color: '#2f7bcc', fontFamily: family('Poppins-SemiBold'), fontSize: 14, textAlign: 'center' },
  cancel: { color: '#4d4d4d', fontFamily: family('Poppins-Medium') },
  destructive: { color: '#dc3545' },
});

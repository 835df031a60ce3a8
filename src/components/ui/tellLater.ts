import { Alert } from '@/platform/alert';
import { showMessage } from '@/utils/flash';
import { notePlace } from '@/utils/navigation';

/**
 * For the end of something that takes its time, such as a download: the returned function opens a dialog on the screen
 * that the user is at now. Whoever has gone on to another one only gets a message there.
 */
export function tellLater() {
  const isHere = notePlace();
  return (type: 'success' | 'danger', title: string, message: string) =>
    isHere() ? Alert.alert(title, message) : showMessage({ type, message });
}

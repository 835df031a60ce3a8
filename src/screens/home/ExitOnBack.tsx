import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { Platform, ToastAndroid } from 'react-native';

import { BackHandler } from '@/platform/backHandler';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';

const patience = 2000;

function say(message: string) {
  if (Platform.OS === 'android') ToastAndroid.show(message, ToastAndroid.SHORT);
  else showMessage({ message });
}

/** On the home screen the back button leaves the app, but only when pressed twice in a row. */
export function ExitOnBack() {
  useFocusEffect(
    useCallback(() => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      const listener = BackHandler.addEventListener('hardwareBackPress', () => {
        if (timer) {
          BackHandler.exitApp();
          return true;
        }
        say(i18n.t('Press back again to exit'));
        timer = setTimeout(() => {
          timer = undefined;
        }, patience);
        return true;
      });
      return () => {
        clearTimeout(timer);
        listener.remove();
      };
    }, []),
  );
  return null;
}

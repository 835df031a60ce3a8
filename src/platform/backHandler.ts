import { BackHandler as PhoneBackHandler } from 'react-native';

type BackHandlerLayer = {
  /** The newest listener is asked first; one that gives true ends the press. */
  addEventListener: (
    event: 'hardwareBackPress',
    listener: () => boolean | null | undefined,
  ) => { remove: () => void };
  exitApp: () => void;
};

export const BackHandler: BackHandlerLayer = PhoneBackHandler;

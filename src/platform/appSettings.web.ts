import { Alert } from './alert';

/** A page cannot open the browser's settings, so it says where they are. */
export const openAppSettings = async (): Promise<void> =>
  Alert.alert(
    'Site settings',
    'Press the icon at the left of the address bar and allow the location and the camera for this site.',
  );

import { Linking } from 'react-native';

/** Opens the app's page in the phone's settings, where a refused permission can be given. */
export const openAppSettings = (): Promise<void> => Linking.openSettings().catch(() => {});

import { Linking } from 'react-native';

import { sendOut } from './presentations';

/** Opens the app's page in the phone's settings, where a refused permission can be given. */
export const openAppSettings = (): Promise<void> => sendOut(() => Linking.openSettings()).catch(() => {});

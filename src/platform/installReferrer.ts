import { getInstallReferrerAsync } from 'expo-application';
import { Platform } from 'react-native';

/** The text that the store keeps of the link from which the app was installed. Only Android's store has one. */
export const getInstallReferrer = async (): Promise<string> =>
  Platform.OS === 'android' ? getInstallReferrerAsync() : '';

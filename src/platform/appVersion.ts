import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';

/** Changes with each release that is installed. */
export const appVersion = `${nativeApplicationVersion} (${nativeBuildVersion})`;

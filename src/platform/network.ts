import { Platform } from 'react-native';

/** The first Android that tells "no network" from a kind of network it does not know. */
const ANDROID_10 = 29;
/** An iPhone may take seconds to find out. */
const PATIENCE = 1000;

async function readState(): Promise<boolean> {
  // An older installed build may lack the facility.
  const { getNetworkStateAsync, NetworkStateType } = await import('expo-network');
  const { type, isInternetReachable } = await getNetworkStateAsync();
  if (type === NetworkStateType.NONE) return true;
  const isOld = Platform.OS === 'android' && Platform.Version < ANDROID_10;
  return isOld && type === NetworkStateType.UNKNOWN && !isInternetReachable;
}

/** Whether the phone itself says that it has no connection. Where it cannot tell, it is taken to have one. */
export function isOffline(): Promise<boolean> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<boolean>((resolve) => {
    timer = setTimeout(() => resolve(false), PATIENCE);
  });
  return Promise.race([readState().catch(() => false), limit]).finally(() => clearTimeout(timer));
}

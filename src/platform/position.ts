import * as Location from 'expo-location';
import { Platform } from 'react-native';

import { Alert } from './alert';
import { found, searchPosition, type Attempt, type PositionResult, type Rationale } from './positionSearch';

export type { Position, PositionFailure, PositionResult } from './positionSearch';

const agreesTo = ({ title, message, allow, deny }: Rationale) =>
  new Promise<boolean>((resolve) =>
    Alert.alert(title, message, [
      { text: deny, style: 'cancel', onPress: () => resolve(false) },
      { text: allow, onPress: () => resolve(true) },
    ]),
  );

async function mayLocate(rationale?: Rationale): Promise<boolean> {
  if (rationale && Platform.OS === 'android') {
    const { status, canAskAgain } = await Location.getForegroundPermissionsAsync();
    if (status === Location.PermissionStatus.DENIED && canAskAgain && !(await agreesTo(rationale)))
      return false;
  }
  const { granted, android, ios } = await Location.requestForegroundPermissionsAsync();
  // An approximate position is kilometres wide and proves no place.
  return granted && android?.accuracy !== 'coarse' && ios?.accuracy !== 'reduced';
}

async function read({ precise, maximumAge }: Attempt): Promise<PositionResult> {
  try {
    const { coords } =
      (await Location.getLastKnownPositionAsync({ maxAge: maximumAge, requiredAccuracy: 100 })) ??
      (await Location.getCurrentPositionAsync({
        accuracy: precise ? Location.Accuracy.High : Location.Accuracy.Balanced,
        // That question was asked before, while no time runs.
        mayShowUserSettingsDialog: false,
      }));
    return found(coords);
  } catch (error) {
    const { code = '' } = error as { code?: string };
    return { failure: /UNAUTHORIZED|DENIED/.test(code) ? 'denied' : 'unavailable' };
  }
}

/** The library would wait for ever. */
const readInTime = (attempt: Attempt) =>
  new Promise<PositionResult>((resolve) => {
    const timer = setTimeout(() => resolve({ failure: 'timeout' }), attempt.timeout);
    void read(attempt)
      .then(resolve)
      .finally(() => clearTimeout(timer));
  });

/** Android asks its user to switch the location on. After a refusal the satellites may still do. */
const isLocationOn = () =>
  Location.enableNetworkProviderAsync().then(
    () => true,
    () => Location.hasServicesEnabledAsync(),
  );

/** Asks for the permission, then for the position. Never fails: it answers the kind of failure. */
export async function getPosition(rationale?: Rationale): Promise<PositionResult> {
  const allowed = await mayLocate(rationale).catch(() => false);
  if (!allowed) return { failure: 'denied' };
  const isOn = await isLocationOn().catch(() => false);
  return isOn ? searchPosition(readInTime) : { failure: 'unavailable' };
}

import { AppState, PermissionsAndroid, Platform, TurboModuleRegistry, type TurboModule } from 'react-native';

import { openLink } from './openLink';

export type CallEntry = {
  /** The other party, as the phone wrote it down. */
  phoneNumber: string;
  /** Seconds. */
  duration: number;
  /** "OUTGOING" for a call that was placed. */
  type: string;
  /** For display. */
  dateTime: string;
  /** Tells one entry from another. */
  timestamp: string;
};

type Logged = Omit<CallEntry, 'phoneNumber'> & { phoneNumber: string | null };
type CallLogs = TurboModule & { load: (limit: number) => Promise<Logged[]> };

/** A withheld number is logged as none, and some phones have a type of their own for calls over Wi-Fi. */
const entriesOf = (logged: Logged[]): CallEntry[] =>
  logged.flatMap(({ phoneNumber, type, ...entry }) =>
    phoneNumber ? { ...entry, phoneNumber, type: type.replace('WIFI_', '') } : [],
  );

/** Opens the dialler with the number exactly as it is given: so it will stand in the log. */
export async function placeCall(number: string): Promise<void> {
  await openLink(`tel:${number}`);
}

let asked = false;

async function mayRead(askAgain: boolean): Promise<boolean> {
  const permission = PermissionsAndroid.PERMISSIONS.READ_CALL_LOG;
  if (await PermissionsAndroid.check(permission)) return true;
  // Closing the question counts as a return to the app, which reads the log: asking each time would never end.
  if (asked && !askAgain) return false;
  asked = true;
  return (await PermissionsAndroid.request(permission)) === PermissionsAndroid.RESULTS.GRANTED;
}

/** The latest calls, newest first. None on an iPhone, without the permission, or when the log cannot be read. */
export async function readCallLog(count: number, { askAgain = false } = {}): Promise<CallEntry[]> {
  try {
    // Asked for by name: the package's own code throws where the module is missing.
    const log = Platform.OS === 'android' ? TurboModuleRegistry.get<CallLogs>('CallLogs') : null;
    return log && (await mayRead(askAgain)) ? entriesOf(await log.load(count)) : [];
  } catch {
    return [];
  }
}

/** Tells of each return of the app to the front, until the answer is called. */
export function onReturnFromCall(listener: () => void): () => void {
  let before = AppState.currentState;
  const subscription = AppState.addEventListener('change', (state) => {
    const wasAway = before === 'inactive' || before === 'background';
    before = state;
    if (wasAway && state === 'active') listener();
  });
  return () => subscription.remove();
}

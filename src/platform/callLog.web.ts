import dayjs from 'dayjs';

import { Alert } from './alert';
import type * as phone from './callLog';
import { getItem, setItem } from './deviceStore';
import { sendOut } from './presentations';

const KEY = 'callLog';
const listeners = new Set<() => void>();

export const readCallLog: typeof phone.readCallLog = async (count) =>
  (JSON.parse((await getItem(KEY)) ?? '[]') as phone.CallEntry[]).slice(0, count);

const writeLog = (log: phone.CallEntry[]) => setItem(KEY, JSON.stringify(log));

/**
 * A dialog stands in for the call, and closing it is the return to the app. A call that is not cancelled has an entry, also
 * when the app ends during it.
 */
export const placeCall: typeof phone.placeCall = async (phoneNumber) => {
  const [began, before] = [dayjs(), await readCallLog(100)];
  const noteCall = () =>
    writeLog([
      {
        phoneNumber,
        duration: Math.ceil(dayjs().diff(began) / 1000),
        type: 'OUTGOING',
        dateTime: began.format('DD MMM, h:mm a'),
        timestamp: String(began.valueOf()),
      },
      ...before,
    ]);
  const comeBack = () => listeners.forEach((listener) => listener());
  await noteCall();
  await sendOut(() =>
    Alert.alert(`Calling ${phoneNumber}`, 'A browser places no calls. This one lasts until you end it.', [
      { text: 'Cancel', style: 'cancel', onPress: () => void writeLog(before).then(comeBack) },
      { text: 'End call', style: 'destructive', onPress: () => void noteCall().then(comeBack) },
    ]),
  );
};

export const onReturnFromCall: typeof phone.onReturnFromCall = (listener) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

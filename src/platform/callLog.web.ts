import dayjs from 'dayjs';

import { Alert } from './alert';
import type * as phone from './callLog';

const log: phone.CallEntry[] = [];
const listeners = new Set<() => void>();

const comeBack = () => listeners.forEach((listener) => listener());

/** A dialog stands in for the call: ending it writes the entry, and closing it either way is the return to the app. */
export const placeCall: typeof phone.placeCall = async (phoneNumber) => {
  const began = dayjs();
  const end = () => {
    log.unshift({
      phoneNumber,
      duration: Math.ceil(dayjs().diff(began) / 1000),
      type: 'OUTGOING',
      dateTime: began.format('DD MMM, h:mm a'),
      timestamp: String(began.valueOf()),
    });
    comeBack();
  };
  Alert.alert(`Calling ${phoneNumber}`, 'A browser places no calls. This one lasts until you end it.', [
    { text: 'Cancel', style: 'cancel', onPress: comeBack },
    { text: 'End call', style: 'destructive', onPress: end },
  ]);
};

export const readCallLog: typeof phone.readCallLog = async (count) => log.slice(0, count);

export const onReturnFromCall: typeof phone.onReturnFromCall = (listener) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

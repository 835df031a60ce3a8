import * as Contacts from 'expo-contacts';
import { PermissionsAndroid, Platform, type PermissionStatus } from 'react-native';

import { askForContacts } from './contacts';

jest.mock('expo-contacts', () => ({ requestPermissionsAsync: jest.fn() }));

afterEach(() => jest.restoreAllMocks());

test.each<[PermissionStatus, number]>([
  ['granted', 1],
  ['denied', 0],
  ['never_ask_again', 0],
])('after the answer "%s" Android is asked %i more times', async (answer, more) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue(answer);
  const ask = jest.mocked(Contacts.requestPermissionsAsync).mockClear();
  ask.mockResolvedValue({ granted: true, status: 'granted' } as Awaited<ReturnType<typeof ask>>);
  const why = { title: 'Contacts', message: 'Keeps the number', buttonPositive: 'OK' };
  expect((await askForContacts(why)).granted).toBe(more > 0);
  expect(ask).toHaveBeenCalledTimes(more);
});

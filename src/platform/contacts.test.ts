import { PermissionsAndroid, Platform, type PermissionStatus } from 'react-native';

import { askForContacts } from './contacts';

let mockAsked = 0;
jest.mock('expo-contacts', () => ({
  requestPermissionsAsync: async () => {
    mockAsked += 1;
    return { granted: true, status: 'granted' };
  },
}));

afterEach(() => jest.restoreAllMocks());

test.each<[PermissionStatus, number]>([
  ['granted', 1],
  ['denied', 0],
  ['never_ask_again', 0],
])('after the answer "%s" Android is asked %i more times', async (answer, more) => {
  mockAsked = 0;
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue(answer);
  const why = { title: 'Contacts', message: 'Keeps the number', buttonPositive: 'OK' };
  expect((await askForContacts(why)).granted).toBe(more > 0);
  expect(mockAsked).toBe(more);
});

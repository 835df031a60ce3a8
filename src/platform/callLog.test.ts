import { PermissionsAndroid, Platform, TurboModuleRegistry } from 'react-native';

import { readCallLog } from './callLog';

afterEach(() => jest.restoreAllMocks());

test('withheld numbers are left out, and a call over Wi-Fi has the usual type', async () => {
  const load = async () => [
    { phoneNumber: null, type: 'MISSED', timestamp: '3' },
    { phoneNumber: '', type: 'INCOMING', timestamp: '2' },
    { phoneNumber: '9840012345', type: 'WIFI_OUTGOING', timestamp: '1' },
  ];
  jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(true);
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.spyOn(TurboModuleRegistry, 'get').mockReturnValue({ load } as object);
  expect(await readCallLog(50)).toEqual([{ phoneNumber: '9840012345', type: 'OUTGOING', timestamp: '1' }]);
});

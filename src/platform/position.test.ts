import * as Location from 'expo-location';

import { getPosition } from './position';

jest.mock('expo-location', () => ({
  Accuracy: { Balanced: 3, High: 4 },
  requestForegroundPermissionsAsync: jest.fn(),
  enableNetworkProviderAsync: jest.fn(),
  hasServicesEnabledAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(),
  getCurrentPositionAsync: jest.fn(),
}));

const allow = Location.requestForegroundPermissionsAsync as jest.Mock;
const switchOn = Location.enableNetworkProviderAsync as jest.Mock;
const current = Location.getCurrentPositionAsync as jest.Mock;

const here = async () => ({ coords: { latitude: 13, longitude: 80, accuracy: null } });
const never = () => new Promise(() => {});
const fails = (code: string) => () => Promise.reject(Object.assign(new Error('no position'), { code }));
const position = { latitude: 13, longitude: 80, accuracy: 0 };

beforeEach(() => {
  jest.resetAllMocks();
  jest.useFakeTimers();
  allow.mockResolvedValue({ granted: true });
  switchOn.mockResolvedValue(null);
});
afterEach(() => jest.useRealTimers());

test.each([
  ['a rough position ends the search', [here], { position }],
  ['a silent first attempt gives way to the second', [never, here], { position }],
  ['two silent attempts', [never, never], { failure: 'timeout' }],
  ['the second failure counts', [never, fails('ERR_LOCATION_UNAVAILABLE')], { failure: 'unavailable' }],
  ['a permission taken back', [never, fails('ERR_LOCATION_UNAUTHORIZED')], { failure: 'denied' }],
])('%s', async (_name, attempts, result) => {
  for (const attempt of attempts) current.mockImplementationOnce(attempt);
  const search = getPosition();
  await jest.advanceTimersByTimeAsync(40_000);
  expect(await search).toEqual(result);
  expect(current.mock.calls.map(([{ accuracy }]) => accuracy)).toEqual([3, 4].slice(0, attempts.length));
});

test('the search begins once the user has answered whether to switch the location on', async () => {
  switchOn.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 60_000, null)));
  current.mockImplementationOnce(here);
  const search = getPosition();
  await jest.advanceTimersByTimeAsync(61_000);
  expect(await search).toEqual({ position });
});

test('a location that stays off is not waited for', async () => {
  switchOn.mockImplementation(fails('ERR_LOCATION_SETTINGS_UNSATISFIED'));
  (Location.hasServicesEnabledAsync as jest.Mock).mockResolvedValue(false);
  expect(await getPosition()).toEqual({ failure: 'unavailable' });
});

// LocationModule.kt and EXForegroundPermissionRequester.m answer so.
test.each([
  { granted: false },
  { granted: true, android: { accuracy: 'coarse' } },
  { granted: true, ios: { scope: 'whenInUse', accuracy: 'reduced' } },
])('the answer %j is a refusal', async (answer) => {
  allow.mockResolvedValue(answer);
  expect(await getPosition()).toEqual({ failure: 'denied' });
  expect(current).not.toHaveBeenCalled();
});

import { deleteToken, getInitialNotification } from '@react-native-firebase/messaging';

jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: jest.fn(),
  getInitialNotification: jest.fn(),
  getToken: jest.fn(async () => 'device'),
  deleteToken: jest.fn(async () => {}),
}));

type Push = typeof import('./push');

// It outlives the runs.
const mockStore = new Map<string, string>();
jest.mock('./deviceStore', () => ({
  getItem: async (name: string) => mockStore.get(name) ?? null,
  setItem: async (name: string, value: string) => void mockStore.set(name, value),
  removeItem: async (name: string) => void mockStore.delete(name),
}));

/** What a new run of the app is told. */
async function startWith(messageId: string) {
  jest.mocked(getInitialNotification).mockResolvedValueOnce({ messageId, data: { Link: messageId } });
  let push: Push | undefined;
  jest.isolateModules(() => {
    push = jest.requireActual<Push>('./push');
  });
  return (await push?.getInitialNotification())?.data.Link;
}

test('a notification starts the app once, not again when its user comes back to it', async () => {
  expect(await startWith('one')).toBe('one');
  expect(await startWith('one')).toBeUndefined();
  expect(await startWith('two')).toBe('two');
});

test('who signs in after a sign-out without a network does not get the messages of the user before', async () => {
  const push = jest.requireActual<Push>('./push');
  jest.mocked(deleteToken).mockRejectedValueOnce(new Error('SERVICE_NOT_AVAILABLE'));
  await expect(push.deleteToken()).rejects.toThrow();
  expect(await push.getToken()).toBe('device');
  expect(deleteToken).toHaveBeenCalledTimes(2);
  await push.getToken();
  expect(deleteToken).toHaveBeenCalledTimes(2);
});

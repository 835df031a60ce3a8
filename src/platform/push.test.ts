import { getInitialNotification } from '@react-native-firebase/messaging';

jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: jest.fn(),
  getInitialNotification: jest.fn(),
}));

// It outlives the runs.
const mockStore = new Map<string, string>();
jest.mock('./deviceStore', () => ({
  getItem: async (name: string) => mockStore.get(name) ?? null,
  setItem: async (name: string, value: string) => void mockStore.set(name, value),
}));

/** What a new run of the app is told. */
async function startWith(messageId: string) {
  jest.mocked(getInitialNotification).mockResolvedValueOnce({ messageId, data: { Link: messageId } });
  let push: typeof import('./push') | undefined;
  jest.isolateModules(() => {
    push = jest.requireActual<typeof import('./push')>('./push');
  });
  return (await push?.getInitialNotification())?.data.Link;
}

test('a notification starts the app once, not again when its user comes back to it', async () => {
  expect(await startWith('one')).toBe('one');
  expect(await startWith('one')).toBeUndefined();
  expect(await startWith('two')).toBe('two');
});

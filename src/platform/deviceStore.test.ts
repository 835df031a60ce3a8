const mockDisk = new Map<string, string>();
const mockKeystore = new Map<string, string>();
let mockIsBroken = false;

const mockAnswer = async <Result>(answer: () => Result) => {
  if (mockIsBroken) throw new Error('the keystore fails');
  return answer();
};

jest.unmock('./deviceStore');
jest.mock('@react-native-async-storage/async-storage', () => ({
  getItem: async (name: string) => mockDisk.get(name) ?? null,
  setItem: async (name: string, value: string) => void mockDisk.set(name, value),
  removeItem: async (name: string) => void mockDisk.delete(name),
  getAllKeys: async () => [...mockDisk.keys()],
}));
jest.mock('expo-secure-store', () => ({
  getItemAsync: (name: string) => mockAnswer(() => mockKeystore.get(name) ?? null),
  setItemAsync: (name: string, value: string) => mockAnswer(() => void mockKeystore.set(name, value)),
}));
jest.mock('expo-crypto/build/aes/ExpoCryptoAES', () => ({
  __esModule: true,
  default: jest.requireActual<object>('./__fixtures__/crypto'),
}));

/** A new run of the app on the same phone. */
const start = () => {
  jest.resetModules();
  return jest.requireActual<typeof import('./deviceStore')>('./deviceStore');
};

beforeEach(() => {
  mockIsBroken = false;
  mockDisk.clear();
});

test.each(['eyJ.token', 'ஆஷா 🙂', '', '{"Pan":"ABCDE1234F"}'])(
  'keeps %j sealed over a restart',
  async (text) => {
    await start().setItem('entry', text);
    const raw = mockDisk.get('entry') ?? '';
    expect(raw).toMatch(/^sealed1:/);
    if (text) expect(Buffer.from(raw.slice(8), 'base64').toString('latin1')).not.toContain(text.slice(0, 5));
    expect(await start().getItem('entry')).toBe(text);
  },
);

test('a plain value of an older version is read, and sealed on the way', async () => {
  mockDisk.set('token', 'plain');
  expect(await start().getItem('token')).toBe('plain');
  expect(mockDisk.get('token')).toMatch(/^sealed1:/);
  expect(await start().getItem('token')).toBe('plain');
});

test('a value whose key is gone is absent', async () => {
  await start().setItem('token', 'secret');
  mockKeystore.clear();
  expect(await start().getItem('token')).toBeNull();
});

test('a value that cannot be read today is not taken for absent, and is there tomorrow', async () => {
  await start().setItem('cart', 'two funds');
  mockIsBroken = true;
  const today = start();
  await expect(today.getItem('cart')).rejects.toThrow('keystore');
  // The app still works: what it writes lasts until it ends.
  await today.setItem('cart', 'one fund');
  await today.setItem('token', 'new');
  expect(await today.getItem('cart')).toBe('one fund');
  expect(await today.getAllKeys()).toEqual(['cart', 'token']);
  mockIsBroken = false;
  expect(await start().getItem('cart')).toBe('two funds');
  expect(await start().getItem('token')).toBeNull();
});

test('a removal is not overtaken by the write before it', async () => {
  const store = start();
  const write = store.setItem('token', 'late');
  await Promise.all([write, store.removeItem('token')]);
  expect(await store.getItem('token')).toBeNull();
});

const mockDisk = new Map<string, string>();
const mockKeystore = new Map<string, string>();

jest.unmock('./deviceStore');
jest.mock('@react-native-async-storage/async-storage', () => ({
  getItem: async (name: string) => mockDisk.get(name) ?? null,
  setItem: async (name: string, value: string) => void mockDisk.set(name, value),
  removeItem: async (name: string) => void mockDisk.delete(name),
}));
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (name: string) => mockKeystore.get(name) ?? null,
  setItemAsync: async (name: string, value: string) => void mockKeystore.set(name, value),
}));
jest.mock('expo-crypto', () => jest.requireActual<object>('./__fixtures__/crypto'));

/** A new run of the app on the same phone. */
const start = () => {
  jest.resetModules();
  return jest.requireActual<typeof import('./deviceStore')>('./deviceStore');
};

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

test('a removal is not overtaken by the write before it', async () => {
  const store = start();
  const write = store.setItem('token', 'late');
  await Promise.all([write, store.removeItem('token')]);
  expect(await store.getItem('token')).toBeNull();
});

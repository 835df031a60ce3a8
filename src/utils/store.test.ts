import type { Me } from './me';

type Store = typeof import('./store');

const me = { Id: '7', Role: 'POS', UserName: 'asha', FullName: 'Asha' } satisfies Me;

/** A new run of the app on the same phone. */
async function start(): Promise<Store> {
  const fresh = jest.requireActual<Store>('./store');
  await fresh.restored;
  return fresh;
}

beforeEach(() => {
  jest.resetModules();
});

test('the session and the theme come back after a restart, the last picker choice does not', async () => {
  const deviceStore = jest.requireMock<typeof import('@/platform/deviceStore')>('@/platform/deviceStore');
  const first = await start();
  first.changeAuth({ me, token: 'abc' });
  first.changeTheme({ darkMode: true });
  first.changeSelect({ item: 'Mumbai' });
  await first.persistor.flush();
  const kept = await deviceStore.getItem('persist_root');
  expect(kept).toContain('abc');

  jest.resetModules();
  const again = jest.requireMock<typeof import('@/platform/deviceStore')>('@/platform/deviceStore');
  await again.setItem('persist_root', kept!);
  const second = await start();
  expect(second.store.getState()).toMatchObject({
    auth: { me, token: 'abc' },
    theme: { theme: 'default', darkMode: true },
    select: { name: '', item: null, items: [], search: [] },
  });
});

test('each action replaces what it should', async () => {
  const { store, ...actions } = await start();
  actions.setDefaultTheme({ theme: 'other' });
  expect(store.getState().theme).toEqual({ theme: 'default', darkMode: null });
  actions.changeAuth({ me, token: 'abc' });
  actions.changeAuth();
  expect(store.getState().auth.token).toBe('abc');
  actions.changeAuth({ me });
  expect(store.getState().auth).toEqual({ me, token: null });
  actions.changeSelect({ item: 1, items: null });
  expect(store.getState().select).toEqual({ name: '', item: 1, items: null, search: [] });
  actions.changeSelectNull();
  expect(store.getState().select).toEqual({ name: '', item: null, items: [], search: [] });
});

test('a key with colons is stored with underscores', async () => {
  const { reduxStorage } = await start();
  await reduxStorage.setItem('a:b:c', 'value');
  const deviceStore = jest.requireMock<typeof import('@/platform/deviceStore')>('@/platform/deviceStore');
  expect(await deviceStore.getItem('a_b_c')).toBe('value');
});

import { ApolloClient, ApolloLink, gql, InMemoryCache, Observable } from '@apollo/client';

import { answeredLink, askAnew, reloadQuietly, retryFailed } from './reload';
import { TransportError } from './transport';

jest.mock('@/utils/navigation', () => ({ getCurrentRoute: () => undefined }));

/** Two open screens, one over the other, and what the server does when they ask. */
function setUp() {
  const server = { text: 'old', isDown: false, isSilent: false, refusal: '', asked: [] as string[] };
  const link = new ApolloLink(
    ({ operationName = '' }) =>
      new Observable((observer) => {
        server.asked.push(operationName);
        if (server.isSilent) return;
        if (server.isDown) return observer.error(new TransportError('Network request failed'));
        const { text, refusal } = server;
        observer.next(refusal ? { errors: [{ message: refusal }] } : { data: { [operationName]: text } });
        observer.complete();
      }),
  );
  const client = new ApolloClient({
    link: answeredLink.concat(link),
    cache: new InMemoryCache(),
    devtools: { enabled: false },
  });
  const open = (name: string, fetchPolicy?: 'no-cache') => {
    const shown = client.watchQuery({
      query: gql(`query ${name} { ${name} }`),
      fetchPolicy,
    });
    shown.subscribe(() => {});
    return shown;
  };
  const screens = [open('Below', 'no-cache'), open('Front')];
  const texts = () =>
    screens.map((shown) => {
      const { data, error } = shown.getCurrentResult();
      return error?.message ?? Object.values(data as object)[0];
    });
  return { server, client, screens, texts };
}

/** The server answers at once: a turn of the event loop later everything stands. */
const settle = () => new Promise((resolve) => setTimeout(resolve));

test.each([
  ['cannot be reached', { isDown: true }, ['old', 'old']],
  ['has trouble', { refusal: 'ERR_SERVER' }, ['old', 'old']],
  ['no longer shows it to this user', { refusal: 'ERR_PERMISSION' }, ['ERR_PERMISSION', 'ERR_PERMISSION']],
  ['has news', { text: 'new' }, ['new', 'new']],
])('a screen that is read again on return when the server %s', async (_what, change, shown) => {
  const { server, client, screens, texts } = setUp();
  await settle();
  Object.assign(server, change, { asked: [] });
  await Promise.all(screens.map((one) => reloadQuietly(client, one)));
  await settle();
  expect(texts()).toEqual(shown);
  expect(server.asked).toEqual(['Below', 'Front']);
});

test('a pull for news does not wait for an earlier request that was lost', async () => {
  const { server, screens, texts } = setUp();
  await settle();
  server.isSilent = true;
  for (const one of screens) void askAnew(one);
  await settle();
  Object.assign(server, { isSilent: false, text: 'new' });
  await Promise.all(screens.map(askAnew));
  expect(texts()).toEqual(['new', 'new']);
});

test('"Try again" asks for what failed, and for nothing else', async () => {
  const { server, client, screens, texts } = setUp();
  await settle();
  server.refusal = 'ERR_SERVER';
  await screens[1]?.refetch().catch(() => undefined);
  Object.assign(server, { refusal: '', text: 'new', asked: [] });
  await retryFailed(client);
  expect([texts(), server.asked]).toEqual([['old', 'new'], ['Front']]);
});

import { AppState } from 'react-native';

import { serverConfig } from '@/settings';

import { requestCache, watchPhone } from './requestCache';
import { store } from './store';

jest.useFakeTimers();

test('an endpoint asks the server through the store, and again when the user is back', async () => {
  const answers = [Response.json({ message: 'busy' }, { status: 503 }), Response.json({ rate: 7 })];
  const asked = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => answers.shift()!);
  const listen = jest.spyOn(AppState, 'addEventListener');
  const stop = watchPhone();
  const { endpoints } = requestCache.injectEndpoints({
    endpoints: (build) => ({ rates: build.query<{ rate: number }, void>({ query: () => 'rates' }) }),
  });

  const reading = store.dispatch(
    endpoints.rates.initiate(undefined, { subscriptionOptions: { refetchOnFocus: true } }),
  );
  expect(await reading).toMatchObject({ error: { status: 503, data: { message: 'busy' } } });
  listen.mock.calls.forEach(([, tell]) => tell('active'));
  await jest.advanceTimersByTimeAsync(100);
  expect(asked.mock.calls.map(([request]) => (request as Request).url)).toEqual([
    `${serverConfig.apiUrl}rates`,
    `${serverConfig.apiUrl}rates`,
  ]);
  expect(endpoints.rates.select()(store.getState()).data).toEqual({ rate: 7 });
  reading.unsubscribe();
  stop();
});

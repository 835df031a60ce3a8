import { isSafeAddress } from './safeAddress';

test.each([
  ['https://api.example.com/', true],
  ['wss://api.example.com/ws/?token=x', true],
  ['http://api.example.com/', false],
  ['ws://10.0.0.4:4000/ws/', false],
  ['http://localhost:4000/graphql', true],
  ['ws://127.0.0.1:4000/ws/', true],
  ['http://[::1]:4000/', true],
  ['http://localhost.example.com/', false],
  ['http://localhost:80@example.com/', false],
])('a release build and %s', (address, allowed) => {
  expect(isSafeAddress(address, true)).toBe(allowed);
  expect(isSafeAddress(address, false)).toBe(true);
});

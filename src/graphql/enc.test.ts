import { serverConfig } from '@/settings';

import { ec, ed, getReqId } from './enc';

afterEach(() => {
  serverConfig.k = '';
});

const request = { query: '{ Me { Id } }' };

test('without a key everything passes through as it is', () => {
  expect(ec(request)).toBe(request);
  expect(ed(request)).toBe(request);
  expect(getReqId('9876543210')).toMatch(/^.{36}9876543210.{36}$/);
  expect(getReqId('9876543210')).not.toBe(getReqId('9876543210'));
});

test.each(['k', 'a key longer than the shortest text', '0123'])(
  'the key "%s" leads there and back',
  (key) => {
    serverConfig.k = key;
    for (const text of [
      '{}',
      '{"Name":"தமிழ்"}',
      '{"Note":"😀 naïve"}',
      JSON.stringify(request).repeat(5000),
    ]) {
      const scrambled = ec(text);
      expect(scrambled).toMatch(/^[A-Za-z0-9+/]+=*$/);
      expect(ed(scrambled)).toBe(text);
    }
    expect(ed(ec(request))).toBe(JSON.stringify(request));
  },
);

test('the scrambled form is the one that the server reads', () => {
  serverConfig.k = 'key';
  // Each byte of {"a":1} with the key's, which begins anew at its fourth character.
  const bytes = Buffer.from('{"a":1}').map((byte, at) => byte ^ 'keykeyk'.charCodeAt(at));
  expect(ec('{"a":1}')).toBe(Buffer.from(bytes).toString('base64'));
  expect(getReqId('9876543210')).not.toContain('9876543210');
});

test('an answer that was never scrambled is no JSON afterwards, and raises nothing itself', () => {
  serverConfig.k = 'key';
  expect(() => JSON.parse(ed('<html>Bad Gateway</html>'))).toThrow(SyntaxError);
});

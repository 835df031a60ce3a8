import * as deviceStore from '@/platform/deviceStore';

import { getItem, removeItem, setItem } from './storage';

test.each([
  ['a text', 'plain', 'plain'],
  ['the empty text', '', ''],
  ['an object', { a: 1 }, { a: 1 }],
  ['the text of an object', '{"a":1}', { a: 1 }],
  ['a list', [1, 2], '[1,2]'],
  ['null', null, 'null'],
])('%s comes back', async (_name, value, expected) => {
  await setItem('key', value);
  expect(await getItem('key')).toEqual(expected);
});

test('what is absent, broken or refused is no error', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  await removeItem('key');
  expect(await getItem('key')).toBeNull();
  await deviceStore.setItem('key', '{broken');
  expect(await getItem('key')).toBeUndefined();
  jest.spyOn(deviceStore, 'setItem').mockRejectedValue(new Error('full'));
  await expect(setItem('key', 'value')).resolves.toBeUndefined();
});

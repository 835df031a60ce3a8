import { send } from '@/utils/http';
import { getItem, setItem } from '@/utils/storage';

import { serve, type Reply } from './__fixtures__/server';
import { getImgUrl, uploadFile } from './files';

jest.mock('@/utils/http', () => ({ ...jest.requireActual<object>('@/utils/http'), send: jest.fn() }));

beforeEach(async () => {
  jest.mocked(send).mockClear();
  await setItem('token', 'abc');
});

test.each([
  [{ result: 'OK', link: 'https://files/1' }, ['https://files/1'], 'abc'],
  [{ result: 'FAILURE' }, [''], 'abc'],
  [202, [], 'abc'],
  [401, [], null],
] as [Reply, string[], string | null][])('a file link answered %j', async (reply, links, token) => {
  const seen = serve({ getFileLink: [reply] });
  const got: string[] = [];
  await getImgUrl('kyc', 'a&b c', '', (link) => got.push(link));
  expect(got).toEqual(links);
  expect(await getItem('token')).toBe(token);
  expect(seen[0]?.authorization).toBe('Bearer abc');
  expect(jest.mocked(send).mock.calls[0]?.[0]).toMatch(/getFileLink\?type=kyc&name=a%26b%20c$/);
});

test('an upload without a file sends nothing; one with a file leaves the content type to the platform', async () => {
  const seen = serve({ uploadFile: [{ result: 'OK' }] });
  const answers: unknown[] = [];
  await uploadFile({ uri: '' }, 'kyc', 'pan', (answer) => answers.push(answer));
  expect(seen).toHaveLength(0);
  await uploadFile({ uri: 'file:///cache/pan.jpg' }, 'kyc', 'pan', (answer) => answers.push(answer));
  expect(answers).toEqual([null, { status: 200, data: { result: 'OK' } }]);
  const { body, headers } = jest.mocked(send).mock.lastCall?.[1] ?? {};
  expect(Object.keys(headers ?? {})).toEqual(['authorization']);
  expect(body).toBeInstanceOf(FormData);
});

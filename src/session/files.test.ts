import { send } from '@/utils/http';
import { setItem } from '@/utils/storage';

import { serve, type Reply } from './__fixtures__/server';
import { getImgUrl, uploadFile } from './files';
import { logout } from './session';

jest.mock('@/utils/http', () => ({ ...jest.requireActual<object>('@/utils/http'), send: jest.fn() }));
jest.mock('./session', () => ({
  ...jest.requireActual<object>('./session'),
  logout: jest.fn(async () => {}),
}));

beforeEach(async () => {
  jest.mocked(logout).mockClear();
  await setItem('token', 'abc');
});

test.each([
  [{ result: 'OK', link: 'https://files/1' }, ['https://files/1'], 0],
  [{ result: 'FAILURE' }, [''], 0],
  [202, [], 0],
  [401, [], 1],
] as [Reply, string[], number][])('a file link answered %j', async (reply, links, logouts) => {
  const seen = serve({ getFileLink: [reply] });
  const got: string[] = [];
  await getImgUrl('kyc', 'a&b c', '', (link) => got.push(link));
  expect(got).toEqual(links);
  expect(logout).toHaveBeenCalledTimes(logouts);
  expect(seen[0]?.authorization).toBe('Bearer abc');
  expect(jest.mocked(send).mock.lastCall?.[0]).toMatch(/getFileLink\?type=kyc&name=a%26b%20c$/);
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

import { act, renderHook } from '@testing-library/react-native';

import { client } from '@/graphql/client';

import { usePincode } from './usePincode';

jest.mock('@/graphql/client', () => ({ client: { query: jest.fn() } }));

let asked: { answer: (District?: string) => void; fail: () => void }[];
beforeEach(() => {
  asked = [];
  jest.mocked(client.query).mockImplementation(
    () =>
      new Promise((resolve, reject) => {
        const answer = (District?: string) =>
          resolve({
            data: { ContPincodes: { ContPincodes: District ? [{ District, StateName: 'Kerala' }] : [] } },
          });
        asked.push({ answer, fail: () => reject(new Error('No network')) });
      }) as never,
  );
});

test('the place follows the field, however late the first look-up answers', async () => {
  const { result } = renderHook(() => usePincode(600017));
  act(() => result.current.lookUp('682001'));
  expect(result.current.looking).toBe(true);
  await act(async () => asked[1]?.answer('ernakulam'));
  await act(async () => asked[0]?.answer('chennai'));
  expect(result.current.values).toEqual({ Pincode: 682001, District: 'Ernakulam', State: 'Kerala' });

  act(() => result.current.lookUp('68200'));
  expect(result.current).toMatchObject({ looking: false, found: false, values: { District: '', State: '' } });
});

test('a stored place stands for its own pincode only, and without asking', async () => {
  const { result } = renderHook(() =>
    usePincode('600017', { Pincode: 600017, District: 'Chennai', State: 'Tamil Nadu' }),
  );
  expect([asked.length, result.current.found, result.current.values.District]).toEqual([0, true, 'Chennai']);
  act(() => result.current.lookUp('682001'));
  expect([result.current.found, result.current.values.District]).toEqual([false, '']);
  await act(async () => asked[0]?.fail());
  expect([result.current.failed, result.current.values.District]).toEqual([true, '']);
  act(() => result.current.lookUp('600017'));
  expect([result.current.failed, result.current.found]).toEqual([false, true]);
});

test('a failed look-up is no unknown pincode, and can be repeated', async () => {
  const { result } = renderHook(() => usePincode('999999'));
  await act(async () => asked[0]?.fail());
  expect(result.current).toMatchObject({ failed: true, looking: false, region: undefined });
  act(() => result.current.retry());
  await act(async () => asked[1]?.answer());
  expect(result.current).toMatchObject({ failed: false, found: false, region: { msg: 'Invalid Pincode' } });
});

test('a newer stored place takes the place of the one before, and not of what was typed', () => {
  const chennai = { Pincode: 600017, District: 'Chennai', State: 'Tamil Nadu' };
  const kochi = { Pincode: 682001, District: 'Ernakulam', State: 'Kerala' };
  const { result, rerender } = renderHook((stored: typeof kochi) => usePincode('600017', stored), {
    initialProps: chennai,
  });
  rerender(kochi);
  expect([asked.length, result.current.values]).toEqual([0, kochi]);
  act(() => result.current.lookUp('641001'));
  rerender(chennai);
  expect(result.current.values.Pincode).toBe(641_001);
});

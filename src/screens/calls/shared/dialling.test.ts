import { placeCall, readCallLog } from '@/platform/callLog';

import { call, markRecorded, unrecordedCallWith } from './dialling';

jest.mock('@/platform/callLog', () => ({ placeCall: jest.fn(), readCallLog: jest.fn() }));

const entry = (phoneNumber: string, timestamp: string, type = 'OUTGOING') => ({
  phoneNumber,
  timestamp,
  type,
  duration: 30,
  dateTime: '',
});

test('the newest call with exactly that number counts, until it is recorded', async () => {
  const log = [entry('+919840012345', '4'), entry('9840012345', '3', 'MISSED'), entry('9840012345', '2')];
  jest.mocked(readCallLog).mockResolvedValue(log);
  expect((await unrecordedCallWith('9840012345'))?.timestamp).toBe('3');

  await markRecorded({ Id: 'lead' }, '9840012345', '3');
  await markRecorded({ Id: 'lead' }, '9840012345', '1');
  expect(await unrecordedCallWith('9840012345')).toBeUndefined();

  log.unshift(entry('9840012345', '5'));
  expect((await unrecordedCallWith('9840012345'))?.timestamp).toBe('5');
  await markRecorded({ Id: 'found by its number' }, '9840012345');
  expect(await unrecordedCallWith('9840012345')).toBeUndefined();
});

test('only a plain number is dialled, and just as it is stored', async () => {
  await Promise.all(['9840012345', '+91 98400-12345', '*#06#', '98400,12345', '-', '', null].map(call));
  expect(jest.mocked(placeCall).mock.calls).toEqual([['9840012345'], ['+91 98400-12345']]);
});

test('a call is found that the phone writes down a moment after its end', async () => {
  jest.useFakeTimers();
  const log = [entry('9840012345', '1')];
  jest.mocked(readCallLog).mockImplementation(async () => [...log]);
  await call('9840012345');
  const found = unrecordedCallWith('9840012345');
  await jest.advanceTimersByTimeAsync(500);
  log.unshift(entry('9840012345', String(Date.now())));
  await jest.advanceTimersByTimeAsync(500);
  expect(await found).toBe(log[0]);
});

import { onConnection } from './connection';

let mockReport: (state: { type: string; isConnected: boolean }) => void;
jest.unmock('@/platform/connection');
jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => ({ type: 'WIFI' }),
  addNetworkStateListener(listener: typeof mockReport) {
    mockReport = listener;
    return { remove() {} };
  },
}));

it('tells of another connection, not of each change of the signal', async () => {
  const told: boolean[] = [];
  onConnection((isOnline) => told.push(isOnline));
  await new Promise((resolve) => setTimeout(resolve));
  for (const type of ['WIFI', 'WIFI', 'NONE', 'NONE', 'CELLULAR', 'CELLULAR', 'WIFI'])
    mockReport({ type, isConnected: type !== 'NONE' });
  expect(told).toEqual([false, true, true]);
});

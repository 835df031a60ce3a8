import { addNetworkStateListener, type NetworkState, type NetworkStateType } from 'expo-network';

import { onConnection } from './connection';

jest.unmock('@/platform/connection');
jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => ({ type: 'WIFI', isConnected: true }),
  addNetworkStateListener: jest.fn(() => ({ remove: () => {} })),
}));

it('tells of another connection, not of each change of the signal', async () => {
  const told: boolean[] = [];
  onConnection((isOnline) => told.push(isOnline));
  await new Promise(process.nextTick);
  const [report] = jest.mocked(addNetworkStateListener).mock.lastCall as [(state: NetworkState) => void];
  for (const type of ['WIFI', 'WIFI', 'NONE', 'NONE', 'CELLULAR', 'CELLULAR', 'WIFI'])
    report({ type: type as NetworkStateType, isConnected: type !== 'NONE' });
  expect(told).toEqual([false, true, true]);
});

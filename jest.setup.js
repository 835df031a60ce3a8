require('react-native-gesture-handler/jestSetup');
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
// What only a phone has, in a form that works on Node.
jest.mock('@/platform/deviceStore');
jest.mock('@/platform/push');
jest.mock('@/platform/random');

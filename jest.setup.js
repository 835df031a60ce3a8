require('react-native-gesture-handler/jestSetup');
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
// No icon waits for its font, which would draw it again in the middle of a test.
jest.mock('@expo/vector-icons/build/createIconSet', () => () => 'Icon');
// React Native's stand-ins call themselves version 1000, and its libraries take them at their word.
require('react-native').Platform.constants.reactNativeVersion =
  require('react-native/Libraries/Core/ReactNativeVersion').version;
// What only a phone has, in a form that works on Node.
jest.mock('@/platform/connection');
jest.mock('@/platform/deviceStore');
jest.mock('@/platform/push');
jest.mock('@/platform/random');
// On a busy machine the first test of a file also waits for its modules: that is no failure.
jest.setTimeout(60_000);
jest.mock('@testing-library/react-native', () => {
  // The library takes down what was drawn a moment after the test, and an animation that ended in between would warn.
  global.afterEach(() => library.cleanupAsync());
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 15_000 });
  return library;
});

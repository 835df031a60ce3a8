// Packages that only Android has a use for: an iPhone would link them without the methods that are called.
const androidOnly = { platforms: { ios: null } };

module.exports = {
  dependencies: {
    '@shayrn/react-native-android-phone-number-hint': androidOnly,
    'react-native-call-log': androidOnly,
  },
};

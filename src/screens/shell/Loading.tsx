import { ActivityIndicator } from 'react-native';

import { palette } from '@/theme/palette';

/** Stands in the middle of the window until the app knows which screen to open on. */
export const Loading = () => (
  <ActivityIndicator size="large" color={palette.white} accessibilityLabel="Loading" />
);

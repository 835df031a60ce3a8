import { ActivityIndicator } from 'react-native';

/** Stands in the middle of the window until the app knows which screen to open on. */
export const Loading = () => <ActivityIndicator size="large" color="#FFFFFF" accessibilityLabel="Loading" />;

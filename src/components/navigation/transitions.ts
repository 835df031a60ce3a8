import type { StackCardInterpolationProps, StackNavigationOptions } from '@react-navigation/stack';

import { palette } from '@/theme/palette';

const fadeIn = ({ current }: StackCardInterpolationProps) => ({ cardStyle: { opacity: current.progress } });

/** For a route that is `instant`, and for every web page: fading one can end the app on an Android. */
export const noFade: StackNavigationOptions = { animation: 'none', cardStyleInterpolator: () => ({}) };

/** Screens without a header that fade in and out over exactly the given time. */
export const fade = (duration: number): StackNavigationOptions => {
  const timing = { animation: 'timing', config: { duration } } as const;
  return {
    headerShown: false,
    gestureEnabled: false,
    cardOverlayEnabled: false,
    presentation: 'card',
    animationTypeForReplace: 'push',
    // Without `flex` the browser's cards grow with their content, and the lists inside them never scroll.
    cardStyle: { flex: 1, backgroundColor: palette.white },
    cardStyleInterpolator: fadeIn,
    transitionSpec: { open: timing, close: timing },
  };
};

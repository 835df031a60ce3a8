import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ScreenFoot } from '@/components/ui/WideButton';

import { look } from './look';

/** The buttons at the foot of a screen. */
export function Bar({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  return <ScreenFoot style={[look.bar, style]}>{children}</ScreenFoot>;
}

/** For what scrolls down to the screen's edge: its end stays clear of the phone's own bar. */
export const useClearEnd = () => ({ paddingBottom: 16 + useSafeAreaInsets().bottom });

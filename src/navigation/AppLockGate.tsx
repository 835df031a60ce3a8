import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { TopLayer } from '@/platform/topLayer';
import { useBiometric } from '@/screens/account/useBiometric';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { Later } from './Later';

const loadAlert = () => import('@/screens/account/LockAlert');

type Props = {
  active: boolean;
  /** What opens over the screens by itself. It waits until the app is unlocked. */
  children?: ReactNode;
};

/** Covers every screen and every open dialog while the app is locked, however it was opened. */
export function AppLockGate({ active, children }: Props) {
  const { isLocked, isAlertVisible, isStuck, handleUnlock } = useBiometric(active);
  const { Images } = useTheme();
  if (!isLocked) return children;
  return (
    <TopLayer>
      <View style={styles.cover}>
        {!isAlertVisible && (
          <Image source={Images.logo} style={styles.logo} resizeMode="contain" accessible={false} />
        )}
        <Later load={loadAlert} visible={isAlertVisible} stuck={isStuck} onUnlock={handleUnlock} />
      </View>
    </TopLayer>
  );
}

const styles = StyleSheet.create({
  cover: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: palette.navyDeep },
  logo: { width: 85, height: 85 },
});

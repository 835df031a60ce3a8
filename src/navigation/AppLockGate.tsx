import { Image, StyleSheet, View } from 'react-native';

import { useBiometric } from '@/screens/account/useBiometric';
import { useTheme } from '@/theme';

import { Later } from './Later';

const loadAlert = () => import('@/screens/account/LockAlert');

/** Covers every screen while the app is locked, however it was opened. */
export function AppLockGate({ active }: { active: boolean }) {
  const { isLocked, isAlertVisible, handleUnlock } = useBiometric(active);
  const { Images } = useTheme();
  if (!isLocked) return null;
  return (
    <View style={styles.cover}>
      <Image source={Images.logo} style={styles.logo} resizeMode="contain" alt="" />
      <Later load={loadAlert} visible={isAlertVisible} onUnlock={() => void handleUnlock()} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 300,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#0d5b81',
  },
  logo: { width: 85, height: 85 },
});

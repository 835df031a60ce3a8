import { useEffect, useState } from 'react';
import { StyleSheet, Switch, Text, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { authenticate } from '@/platform/biometric';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';

import { isLockEnabled, setLockEnabled } from './appLock';

const description = "when enabled, you'll need to use biometric authentication to access the app";

/** Turns the lock on or off. Its first question comes with the next lock check. */
export default function AppLock() {
  const { Colors, Fonts } = useTheme();
  const [enabled, setEnabled] = useState(false);
  const [asking, setAsking] = useState(false);
  useEffect(() => {
    void isLockEnabled().then(setEnabled);
  }, []);

  const change = async (next: boolean) => {
    if (next) {
      setAsking(true);
      try {
        await authenticate('Confirm device security');
      } catch {
        showMessage({ message: 'No biometric, PIN, or pattern is set on this device', type: 'danger' });
        return;
      } finally {
        setAsking(false);
      }
    }
    setEnabled(next);
    await setLockEnabled(next);
  };

  return (
    <View style={styles.page}>
      <ScreenHeader headerName="App Lock" />
      <View style={styles.row}>
        <Text style={[Fonts.ssmall, Fonts.textblue, styles.text]}>{description}</Text>
        <Switch
          value={enabled}
          onValueChange={(next) => void change(next)}
          disabled={asking}
          trackColor={{ true: Colors.primary, false: Colors.dot }}
          thumbColor={Colors.white}
          accessibilityLabel="App Lock"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F5F7FC' },
  row: {
    margin: 16,
    padding: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    borderRadius: 18,
    backgroundColor: '#fff',
    boxShadow: '0 4px 16px rgba(8, 31, 69, 0.08)',
  },
  text: { flex: 1, lineHeight: 22 },
});

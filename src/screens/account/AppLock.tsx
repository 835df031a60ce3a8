import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Toggle } from '@/components/forms/fields/Toggle';
import { Imageurl } from '@/components/ui/Imageurl';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { authenticate } from '@/platform/biometric';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { showMessage } from '@/utils/flash';

import { isLockEnabled, setLockEnabled } from './appLock';

const description = "when enabled, you'll need to use biometric authentication to access the app";

/** Turns the lock on or off. Its first question comes with the next lock check. */
export default function AppLock() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const [enabled, setEnabled] = useState(false);
  const [asking, setAsking] = useState(false);
  useEffect(() => {
    void isLockEnabled().then(setEnabled);
  }, []);

  const change = async (next: boolean) => {
    if (next) {
      setAsking(true);
      try {
        await authenticate(t('Confirm device security'));
      } catch {
        showMessage({ message: t('No biometric, PIN, or pattern is set on this device'), type: 'danger' });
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
      <Imageurl path="dashboard/common" name="shield-lock.png" style={styles.shield} />
      <View style={styles.row}>
        <Text style={[Fonts.ssmall, Fonts.textblue, styles.text]}>{t(description)}</Text>
        <Toggle label="App Lock" value={enabled} disabled={asking} onChange={(next) => void change(next)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.mist },
  shield: { alignSelf: 'center', width: 110, height: 110, marginTop: 32, marginBottom: 8 },
  row: {
    margin: 16,
    padding: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    borderRadius: 18,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  text: { flex: 1, lineHeight: 22 },
});

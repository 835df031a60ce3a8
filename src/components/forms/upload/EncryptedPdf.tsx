import { StyleSheet, Text, TextInput, View } from 'react-native';

import { Backdrop } from '@/components/ui/Backdrop';
import { Button } from '@/components/ui/Button';
import { Modal } from '@/components/ui/Modal';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import type { Translate } from '@/utils/string';

type Props = {
  visible: boolean;
  onClose: () => void;
  password: string;
  setPassword: (password: string) => void;
  onSubmit: () => void;
  t: Translate;
};

/** Asks for the password of a protected PDF, so that the server can open it. Closing forgets what was typed. */
export function EncryptedPdf({ visible, onClose, password, setPassword, onSubmit, t }: Props) {
  const { Colors, Fonts } = useTheme();
  const close = () => {
    setPassword('');
    onClose();
  };
  return (
    <Modal
      visible={visible}
      transparent
      animationType="slide"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={close}
    >
      <View style={styles.screen}>
        <Backdrop style={styles.dim} onPress={close} />
        <View role="dialog" accessibilityLabel={t('Enter PDF Password')} style={styles.card}>
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>
            {t('Enter PDF Password')}
          </Text>
          <TextInput
            accessibilityLabel={t('Enter password')}
            placeholder={t('Enter password')}
            placeholderTextColor={Colors.grey}
            value={password}
            onChangeText={setPassword}
            onSubmitEditing={onSubmit}
            secureTextEntry
            autoFocus
            autoCapitalize="none"
            autoComplete="off"
            autoCorrect={false}
            style={[Fonts.ssmall, Fonts.textblue, styles.input, { borderColor: Colors.mediumblue }]}
          />
          <Button
            text="Submit"
            onClick={onSubmit}
            containerStyle={[styles.button, { backgroundColor: Colors.secondary }]}
          />
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dim: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: palette.shade },
  card: {
    width: '80%',
    maxWidth: 420,
    gap: 16,
    padding: 20,
    borderRadius: 16,
    backgroundColor: palette.white,
  },
  input: { minHeight: 50, borderWidth: 1, borderRadius: 12, paddingHorizontal: 14 },
  button: { borderRadius: 12 },
});

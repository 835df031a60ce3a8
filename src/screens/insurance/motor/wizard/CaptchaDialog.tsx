/*
 * Shows the picture of a challenge and takes the four characters the user reads in it. A code of
 * the right length goes to onVerify, while a shorter one is stopped here with a message of the
 * dialog's own. Otherwise the message under the field is the one the challenge brings along.
 * Fetching another picture and closing are left to the caller.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { Dialog } from '@/components/ui/Dialog';
import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';
import type { Challenge } from './useVehicleLookup';

type Props = {
  /**
   * Compared by identity below, so a new picture has to come as a new object.
   */
  challenge: Challenge;
  onVerify: (code: string) => Promise<void>;
  onRefresh: () => Promise<void>;
  onCancel: () => void;
};

/**
 * Serves both the field's limit and the check before sending. The texts spell out the 4 themselves
 * and have to change along with it.
 */
const LENGTH = 4;

export function CaptchaDialog({ challenge, onVerify, onRefresh, onCancel }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [code, setCode] = useState('');
  // A new picture clears the message.
  const [tooShortFor, setTooShortFor] = useState<Challenge>();
  // The dialog's own message goes before the challenge's, but just for the very challenge it was
  // raised on. At first tooShortFor is undefined and matches none.
  const message = tooShortFor === challenge ? 'Please enter the 4-character code' : challenge.message;
  // The field takes no more than four characters, so a failing code is a shorter one: "AB3" sets
  // the message and nothing is sent.
  const verify = () => (code.length === LENGTH ? onVerify(code) : setTooShortFor(challenge));

  return (
    <Dialog title={t('Verification Required')} onClose={onCancel}>
      <Text style={[Fonts.ltiny, Fonts.textnumber]}>
        {t("Please verify you're not a robot by entering the code shown below:")}
      </Text>
      <View style={[layout.row, styles.picture]}>
        <Image
          source={challenge.picture}
          style={styles.letters}
          contentFit="contain"
          accessibilityLabel={t('Captcha')}
        />
        <Press label={t('Refresh')} onPress={onRefresh} style={styles.refresh}>
          <Ionicons name="refresh" size={24} color={Colors.textLink} />
        </Press>
      </View>
      <FloatingLabelInput
        label={t('Enter the code (4 characters):')}
        placeholder={t('Enter code')}
        value={code}
        maxLength={LENGTH}
        autoCapitalize="characters"
        autoCorrect={false}
        autoFocus
        error={message && t(message)}
        onChangeText={setCode}
        onSubmit={() => void verify()}
      />
      <View style={layout.row}>
        <WideButton paired outlined text="Cancel" onClick={onCancel} />
        <WideButton paired text="Verify" onClick={verify} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  picture: { justifyContent: 'center' },
  letters: { width: 200, height: 80 },
  refresh: { alignItems: 'center' },
});

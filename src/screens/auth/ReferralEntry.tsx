import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { useTheme } from '@/theme';

type Props = { value: string; error: string; onChange: (digits: string) => void };

/** The number of the person who sent the new user. */
export function ReferralEntry({ value, error, onChange }: Props) {
  const { t } = useTranslation();
  const { Fonts, Colors } = useTheme();
  return (
    <View style={styles.entry}>
      <FloatingLabelInput
        label={t('Referral Mobile Number *')}
        placeholder={t('Referral Mobile Number *')}
        value={value}
        onChangeText={onChange}
        inputMode="tel"
        error={error ? t(error) : null}
      />
      <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>
        {t('Enter the mobile number of the person who referred you.')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ entry: { marginBottom: 20 } });

import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { GradientBox } from '@/components/ui/GradientBox';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { across, shadows } from '@/theme/palette';
import { short } from '@/translations';
import { getKycUIStyles } from '@/utils/kyc';

export function KycCard({ status }: { status: string | null | undefined }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const {
    gradientColors,
    borderColor,
    borderWidth,
    buttonBackground,
    buttonLabel = '',
  } = getKycUIStyles(status);
  const color = buttonBackground === Colors.secondary ? Colors.textGray800 : Colors.white;
  return (
    <GradientBox {...across} colors={gradientColors} style={[cardStyles.card, { borderColor, borderWidth }]}>
      <Imageurl path="pos/course" name="kycVerification.png" />
      <Text style={[Layout.fill, Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t('KYC\nVerification')}</Text>
      <Press
        label={t(buttonLabel)}
        onPress={() => nav.navigate('Kycdetails')}
        style={[cardStyles.button, { backgroundColor: buttonBackground }]}
      >
        <Text style={[Fonts.ltiny, Fonts.fw600, { color }]}>{t(short(buttonLabel))}</Text>
        <MaterialIcons name="keyboard-arrow-right" size={18} color={color} />
      </Press>
    </GradientBox>
  );
}

export const cardStyles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: 18,
    boxShadow: shadows.card,
  },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    minWidth: 104,
    paddingHorizontal: 12,
    borderRadius: 22,
  },
});

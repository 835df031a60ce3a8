import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';

import { isAdvisor } from '@/components/leadWizard/leadInput';
import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';

import { night, StepPage } from './StepPage';

const loans = {
  Home: require('@/theme/assets/images/loantype/home.png') as ImageSourcePropType,
  Personal: require('@/theme/assets/images/loantype/personal.png') as ImageSourcePropType,
  Business: require('@/theme/assets/images/loantype/business.png') as ImageSourcePropType,
};

/** The three usual loans; each opens the loan wizard of the user's role. */
export default function LoanType() {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const wizard = isAdvisor(useMe()) ? 'Loan' : 'UserLoan';
  const [chosen, setChosen] = useState<string>();

  const open = (type: string) => {
    setChosen(type);
    nav.navigate(wizard, { type });
  };

  return (
    <View style={Layout.fill}>
      <ScreenHeader Color={night} />
      <StepPage picture="loanBG" heading="Please select your type" highlight="of loan">
        <View style={styles.tiles}>
          {Object.entries(loans).map(([type, picture]) => (
            <Press
              key={type}
              label={t(`${type} Loan`)}
              onPress={() => open(type)}
              style={[
                styles.tile,
                type === chosen
                  ? { borderColor: Colors.secondary, backgroundColor: Colors.secLight }
                  : { borderColor: Colors.dot, backgroundColor: Colors.white },
              ]}
            >
              <Image source={picture} style={styles.picture} contentFit="contain" accessible={false} />
              <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue, Fonts.center, styles.label]}>
                {t(`${type} Loan`)}
              </Text>
            </Press>
          ))}
        </View>
      </StepPage>
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 8, marginTop: 12 },
  tile: { flex: 1, alignItems: 'center', paddingVertical: 10, borderWidth: 1.5, borderRadius: 16 },
  picture: { width: 100, height: 100 },
  label: { paddingHorizontal: 4 },
});

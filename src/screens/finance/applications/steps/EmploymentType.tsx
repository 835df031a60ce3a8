import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { loan as ids } from '@/components/forms/automationIds';
import { GradientBox } from '@/components/ui/GradientBox';
import { Press } from '@/components/ui/Press';
import { SvgImage } from '@/components/ui/SvgImage';
import { FootButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import { across, shadows } from '@/theme/palette';

import type { ApplicationStep } from '../application';
import { StepPage } from './StepPage';

const kinds = [
  ['Salaried', 'Salaried', 'Earn regular monthly income', 'emp', ids.loanSalaried],
  [
    'Self Employed Business Owner',
    'Business Owner',
    'Owns and operates a business',
    'owner',
    ids.loanbusinessowner,
  ],
  [
    'Self Employed Professional',
    'Self-Employed',
    'Own a practice (e.g., C.A., Doctor)',
    'business',
    ids.loanSelfemployed,
  ],
] as const;

export function EmploymentType({ getState, saveState, next, SubType: wish }: ApplicationStep) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  const { Contact } = getState();

  const choose = (value: string) => {
    // Salaries and turnovers have different bands.
    if (value !== Contact?.EmploymentType)
      saveState({ Contact: { ...Contact, EmploymentType: value, MonthlyIncome: null } });
  };

  return (
    <StepPage
      picture="loanBG"
      heading="Loan_In_3_Steps_Start"
      highlight={wish.producttype === 'CreditCard' ? 'CC_In_3_Steps_Highlight' : 'Loan_In_3_Steps_Highlight'}
      footer={
        <FootButton
          text="Next"
          onClick={next}
          disabled={!Contact?.EmploymentType}
          testID={ids.loanNextButton}
        />
      }
    >
      <View role="radiogroup" style={styles.cards}>
        {kinds.map(([value, label, text, picture, testID]) => {
          const chosen = value === Contact?.EmploymentType;
          return (
            <Press
              key={value}
              role="radio"
              label={t(label)}
              checked={chosen}
              testID={testID}
              onPress={() => choose(value)}
            >
              <GradientBox
                colors={[Colors.white, chosen ? '#DDF7E3' : Colors.white]}
                {...across}
                style={[styles.card, { borderColor: chosen ? Colors.success : Colors.white }]}
              >
                <SvgImage source={Images.screens.user[picture]} style={styles.picture} />
                <View style={Layout.fill}>
                  <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>{t(label)}</Text>
                  <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>{t(text)}</Text>
                </View>
                <Ionicons
                  name="checkmark-circle"
                  size={24}
                  color={chosen ? Colors.success : Colors.transparent}
                />
              </GradientBox>
            </Press>
          );
        })}
      </View>
    </StepPage>
  );
}

const styles = StyleSheet.create({
  cards: { gap: 12, marginTop: 4 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1.5,
    borderRadius: 18,
    boxShadow: shadows.card,
  },
  picture: { width: 70, height: 70 },
});

import { View } from 'react-native';

import { AnimatedMultiStep, type WizardStep } from '@/components/forms/wizard/AnimatedMultiStep';
import { HeaderWithSteps } from '@/components/forms/wizard/HeaderWithSteps';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';

type Props<Answers extends object, Given> = {
  /** Each step's name is its title. */
  steps: readonly WizardStep<Answers, Given>[];
  given?: Given;
  stateData?: Partial<Answers>;
  initialStep?: number;
  /** Something lies over it. */
  covered?: boolean;
  onBack?: () => void;
};

export function OrderWizard<Answers extends object, Given>({
  given,
  covered,
  onBack,
  ...wizard
}: Props<Answers, Given>) {
  const { Colors } = useTheme();
  return (
    <View style={[layout.fill, { backgroundColor: Colors.shadowmediumblue }]} aria-hidden={covered}>
      <AnimatedMultiStep
        {...wizard}
        SubType={given}
        header={({ getCurrentStep, back }) => (
          <HeaderWithSteps
            home={false}
            currentStep={getCurrentStep()}
            stepNames={wizard.steps.map(({ name }) => name)}
            back={() => {
              onBack?.();
              back();
            }}
          />
        )}
      />
    </View>
  );
}

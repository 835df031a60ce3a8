import { View } from 'react-native';

import { AnimatedMultiStep, type WizardStep } from '@/components/forms/wizard/AnimatedMultiStep';
import { HeaderWithSteps } from '@/components/forms/wizard/HeaderWithSteps';
import { noShelf, ShelfContext } from '@/hooks/useKept';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';
import { tellSending } from './useStay';

type Props<Answers extends object, Given> = {
  /** Each step's name is its title. */
  steps: readonly WizardStep<Answers, Given>[];
  given: Given;
  /** An order is on its way. */
  busy: boolean;
  stateData?: Partial<Answers>;
  initialStep?: number;
  /** Something lies over it. */
  covered?: boolean;
  onBack?: () => void;
};

export function OrderWizard<Answers extends object, Given>({
  given,
  busy,
  covered,
  onBack,
  ...wizard
}: Props<Answers, Given>) {
  const { Colors } = useTheme();
  return (
    <View style={[layout.fill, { backgroundColor: Colors.shadowmediumblue }]} aria-hidden={covered}>
      {/* Prices, holdings and the way to pay are of this hour. */}
      <ShelfContext value={noShelf}>
        <AnimatedMultiStep
          {...wizard}
          SubType={given}
          header={({ getCurrentStep, back }) => (
            <HeaderWithSteps
              home={false}
              currentStep={getCurrentStep()}
              stepNames={wizard.steps.map(({ name }) => name)}
              back={() => {
                if (busy) return tellSending();
                onBack?.();
                back();
              }}
            />
          )}
        />
      </ShelfContext>
    </View>
  );
}

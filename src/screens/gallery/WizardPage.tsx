import { StyleSheet, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { Stepper } from '@/components/forms/Stepper';
import { AnimatedMultiStep, type StepProps } from '@/components/forms/wizard/AnimatedMultiStep';
import { HeaderWithSteps } from '@/components/forms/wizard/HeaderWithSteps';
import { Button } from '@/components/ui/Button';
import { useTheme } from '@/theme';

type Answers = { Name: string; City: string };

function makeStep(name: keyof Answers) {
  return function Step({ next, back, saveState, getCurrentStep, getTotalSteps }: StepProps<Answers>) {
    const { control, getValues } = usePlatformForm<Answers>({ mode: 'all' });
    const isLast = getCurrentStep() === getTotalSteps() - 1;
    return (
      <View style={styles.step}>
        <Input control={control} name={name} label={name} />
        <Button
          text={isLast ? 'Back' : 'Next'}
          onClick={() => {
            saveState({ [name]: getValues(name) ?? '' });
            if (isLast) back();
            else next();
          }}
        />
      </View>
    );
  };
}
const steps = (['Name', 'City'] as const).map((name) => ({ name, component: makeStep(name) }));

export function WizardPage() {
  const { Colors } = useTheme();
  return (
    <AnimatedMultiStep<Answers, unknown>
      steps={steps}
      header={({ getCurrentStep, back }) => (
        <HeaderWithSteps
          currentStep={getCurrentStep()}
          stepNames={['Personal Details', 'Contact Details']}
          back={back}
        />
      )}
      footer={({ getCurrentStep }) => (
        <View style={[styles.strip, { backgroundColor: Colors.primMod }]}>
          <Stepper currentStep={getCurrentStep() + 1} totalSteps={3} stepNames={['Name', 'City', 'Done']} />
          <Stepper currentStep={getCurrentStep()} totalSteps={5} stepNames={['Name', 'City']} />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  step: { gap: 24, padding: 16 },
  strip: { paddingTop: 16 },
});

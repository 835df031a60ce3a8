import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useReducer } from 'react';

import { Page } from '@/components/ui/Page';
import { useHoldScreen } from '@/hooks/useHoldScreen';
import { useNav } from '@/hooks/useNav';
import type { ScreenProps } from '@/utils/navigation';
import { store } from '@/utils/store';

import { advance, openWizard } from './goal';
import { StepBaskets } from './StepBaskets';
import { StepCustomer } from './StepCustomer';
import { StepDna } from './StepDna';
import { StepReason } from './StepReason';
import { StepReasonQuestions } from './StepReasonQuestions';
import { StepTarget } from './StepTarget';

/** Only the goal crosses from step to step: each starts afresh whenever it is shown. */
const steps = [StepCustomer, StepReason, StepReasonQuestions, StepTarget, StepDna, StepBaskets];

export default function GoalPlanner({ route }: ScreenProps<'MfGoalPlanner'>) {
  const nav = useNav();
  const navigation = useNavigation();
  const [{ goal, step }, dispatch] = useReducer(advance, route.params?.presetContact, openWizard);
  const next = useCallback(() => dispatch('next'), []);
  const back = useCallback(() => dispatch('back'), []);
  useHoldScreen();

  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        // Screens above the planner may close it, and so may signing out.
        if (step === 1 || !navigation.isFocused() || !store.getState().auth.token) return;
        event.preventDefault();
        back();
      }),
    [navigation, step, back],
  );

  const Step = steps[step - 1] ?? StepCustomer;
  return (
    <Page fixed title="Lumora Grow" header={{ onPress: step === 1 ? nav.goBack : back }}>
      <Step goal={goal} step={step} update={dispatch} next={next} back={back} />
    </Page>
  );
}

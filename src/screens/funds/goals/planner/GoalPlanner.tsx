import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';

import { Page } from '@/components/ui/Page';
import { useKept } from '@/entries/useKept';
import { useBeforeLeaving } from '@/entries/useTyped';
import type { ScreenProps } from '@/utils/navigation';
import { store } from '@/utils/store';

import { advance, openWizard, type Action } from './goal';
import { StepBaskets } from './StepBaskets';
import { StepCustomer } from './StepCustomer';
import { StepDna } from './StepDna';
import { StepReason } from './StepReason';
import { StepReasonQuestions } from './StepReasonQuestions';
import { StepTarget } from './StepTarget';

/** Only the goal crosses from step to step: each begins with it whenever it is shown. */
const steps = [StepCustomer, StepReason, StepReasonQuestions, StepTarget, StepDna, StepBaskets];

export default function GoalPlanner({ route }: ScreenProps<'MfGoalPlanner'>) {
  const navigation = useNavigation();
  const [{ goal, step }, setWizard] = useKept(() => openWizard(route.params?.presetContact));
  const act = useCallback((action: Action) => setWizard((now) => advance(now, action)), [setWizard]);
  const next = useCallback(() => act('next'), [act]);
  const back = useCallback(() => act('back'), [act]);

  useBeforeLeaving((event) => {
    // Screens above the planner may close it, and so may signing out.
    if (step === 1 || !navigation.isFocused() || !store.getState().auth.token) return;
    event.preventDefault();
    back();
  });

  const Step = steps[step - 1] ?? StepCustomer;
  return (
    <Page fixed title="Lumora Grow">
      <Step goal={goal} step={step} update={act} next={next} back={back} />
    </Page>
  );
}

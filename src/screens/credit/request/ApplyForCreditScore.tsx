import { useQuery } from '@apollo/client/react';
import { StyleSheet, View } from 'react-native';

import { AnimatedMultiStep } from '@/components/forms/wizard/AnimatedMultiStep';
import { HeaderWithSteps } from '@/components/forms/wizard/HeaderWithSteps';
import { LoadingPage } from '@/components/ui/LoadingPage';
import { ME } from '@/graphql/me';
import { palette } from '@/theme/palette';
import { useMe, type Me } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import type { Applicant } from '../shared/input';
import { PanAndMobileNoDetails } from './PanAndMobileNoDetails';
import { PersonalDetails } from './PersonalDetails';

export type Answers = { CreditReport: Applicant };
/** What both steps are given beside the wizard's own. */
export type Given = { me?: Me | null; refetch?: () => unknown };

const steps = [
  { name: 'Personal', component: PersonalDetails },
  { name: 'Kyc', component: PanAndMobileNoDetails },
];

/** A customer asks for his own credit report: who he is, then PAN and mobile number. */
export default function ApplyForCreditScore({ route }: ScreenProps<'ApplyForCreditScore'>) {
  // Nobody can type the mobile number: without an answer it comes from the session.
  const known = useMe();
  const { data, loading } = useQuery(ME, { fetchPolicy: 'cache-and-network' });
  return (
    <View style={styles.page}>
      {loading && !data ? (
        <LoadingPage title="Personal Details" />
      ) : (
        <AnimatedMultiStep<Answers, Given>
          steps={steps}
          SubType={{ me: data?.Me ?? known, refetch: route.params?.refetch }}
          header={({ getCurrentStep, back }) => (
            <HeaderWithSteps
              currentStep={getCurrentStep()}
              stepNames={['Personal Details', 'Verification Details']}
              back={back}
            />
          )}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: palette.white } });

import { View } from 'react-native';

import { LeadWizard } from '@/components/leadWizard/LeadWizard';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Spinner } from '@/components/ui/Spinner';
import type { Reading } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import type { HealthRecord } from '../../shared/healthDocuments';
import { layout } from '../../shared/layout';
import { withCustomer } from '../useCorrectYou';
import { selectionOf, stateOf, type HealthAnswers, type Opening } from '../wizard/selection';
import { memberSteps } from '../wizard/steps';

type Props = {
  read: Reading & { rows: readonly HealthRecord[]; readAgain: () => Promise<unknown> };
  close: () => void;
};

/** Changes who a stored lead insures. Not without its record: the customer alone would replace the family. */
export function MembersWizard({ read, close }: Props) {
  const { Colors } = useTheme();
  const [health] = read.rows;
  if (!health) {
    return (
      <View style={[layout.fill, { backgroundColor: Colors.white }]}>
        <ScreenHeader headerName="Member Details" onPress={close} home={false} />
        {read.asking ? <Spinner /> : <LoadError block onRetry={read.reload} />}
      </View>
    );
  }
  const stored = { ...health, Members: withCustomer(health) };
  return (
    <LeadWizard<HealthAnswers, Opening>
      steps={memberSteps}
      stateData={{ Id: health.Id, ...stateOf(selectionOf(stored.Members, health.Lead?.Contact?.Sex)) }}
      SubType={{ type: 'Health', stored, covered: health.Members, readAgain: read.readAgain, close }}
      home={false}
      onLeave={close}
    />
  );
}

import { View } from 'react-native';

import { LeadWizard } from '@/components/leadWizard/LeadWizard';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';

import { look } from '../../shared/parts';
import type { useHealth } from '../useHealth';
import { selectionOf, stateOf, type HealthAnswers, type Opening } from '../wizard/selection';
import { memberSteps } from '../wizard/steps';

type Props = { record: ReturnType<typeof useHealth>; close: () => void };

/** Changes who a stored lead insures. Not without its record: the customer alone would replace the family. */
export function MembersWizard({ record: { health, asking, reload }, close }: Props) {
  const { Colors } = useTheme();
  if (!health) {
    return (
      <View style={[look.fill, { backgroundColor: Colors.white }]}>
        <ScreenHeader headerName="Member Details" onPress={close} home={false} />
        {asking ? <ActivityInd /> : <LoadError block onRetry={reload} />}
      </View>
    );
  }
  return (
    <LeadWizard<HealthAnswers, Opening>
      steps={memberSteps}
      stateData={{ Id: health.Id, ...stateOf(selectionOf(health.Members, health.Lead?.Contact?.Sex)) }}
      SubType={{ type: 'Health', stored: health, close }}
      home={false}
      onLeave={close}
    />
  );
}

import { ScrollView, View } from 'react-native';

import { useEnding } from '@/components/leadWizard/useInsertLead';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';

import { MotorDocsGrid, motorPapers } from '../../shared/MotorDocs';
import { useMotor } from '../../shared/useMotor';
import { Foot, look } from '../../shared/parts';
import type { MotorStepProps } from './answers';

/** The papers of the lead that was made. None is required. */
export function MotorDoc({ getState, SubType: opening }: MotorStepProps) {
  const Id = opening.Id ?? getState().Id ?? '';
  const { motor, loading, reload } = useMotor(Id);
  const end = useEnding();
  // A new vehicle has neither a certificate nor an earlier policy.
  const isNew = getState().new || opening.isNew;
  const kinds = motorPapers.filter(({ name }) => !isNew || name === 'KycFile').map(({ name }) => ({ name }));

  return (
    <View style={look.fill}>
      {loading ? (
        <ActivityInd />
      ) : (
        <>
          <ScrollView contentContainerStyle={look.content}>
            {motor ? (
              <MotorDocsGrid id={Id} parentId={motor.Lead?.ParentId} model={motor} kinds={kinds} countFirst />
            ) : (
              <LoadError block onRetry={reload} />
            )}
          </ScrollView>
          <Foot text="Submit" onClick={() => end(Id, { productType: 'Insurance', subType: opening.type })} />
        </>
      )}
    </View>
  );
}

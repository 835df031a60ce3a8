/*
 * Reads the lead by its identifier and offers the papers that can be added to it, then ends the
 * wizard. The lead is either one the wizard was opened for or the one made in the step before.
 */
import { ScrollView, View } from 'react-native';

import { useEnding } from '@/components/leadWizard/useInsertLead';
import { Loaded } from '@/components/ui/Loaded';
import { FootButton } from '@/components/ui/WideButton';
import { useRead } from '@/hooks/useRead';

import { MYMOTORS } from '../../shared/documents';
import { layout } from '../../shared/layout';
import { MotorDocsGrid, motorPapers } from '../../shared/MotorDocs';
import { ofLead } from '../../shared/ofLead';
import type { MotorStepProps } from './answers';

/** The papers of the lead that was made. None is required. */
export function MotorDoc({ getState, SubType: opening }: MotorStepProps) {
  // An identifier from the opening goes before the one in the answers.
  const Id = opening.Id ?? getState().Id ?? '';
  const read = useRead(MYMOTORS, ...ofLead(Id));
  // Undefined until the read has brought a row, hence the optional access below.
  const [motor] = read.rows;
  const end = useEnding();
  // A new vehicle has neither a certificate nor an earlier policy.
  const isNew = getState().new || opening.isNew;
  // A new vehicle is left with KycFile alone; any other gets the whole list.
  const kinds = motorPapers.filter(({ name }) => !isNew || name === 'KycFile').map(({ name }) => ({ name }));

  return (
    <View style={layout.fill}>
      <Loaded block read={read}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.content}>
          <MotorDocsGrid id={Id} parentId={motor?.Lead?.ParentId} model={motor} kinds={kinds} countFirst />
        </ScrollView>
      </Loaded>
      <FootButton
        text="Submit"
        onClick={() => end(Id, { productType: 'Insurance', subType: opening.type })}
      />
    </View>
  );
}

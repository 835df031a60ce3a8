import { ScrollView } from 'react-native';

import { PapersGrid } from '@/components/forms/upload/Papers';
import { pictureEndings } from '@/components/forms/upload/paperRules';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';

import { look } from '../shared/parts';
import { useRecord } from '../shared/useRecord';
import { DELETEOTHERINSDOC, MYOTHERINSURANCES, UPLOADOTHERINSDOC } from './documents';

const kyc = { name: 'KycFile', heading: 'PhotoGraph, PAN, Adhaar front & back and Form 60' };
const kinds = {
  section: [
    { ...kyc, label: 'Kyc File' },
    { name: 'PrevInsCopy', label: 'Prev Insurance Copy' },
    { name: 'Others' },
  ],
  wizard: [kyc, { name: 'Others' }, { name: 'PrevInsCopy' }],
};

/** The papers of an other-insurance lead, a tile for each kind. They can be sent even when the record was not read. */
export function OtherInsDoc({ Id, place }: { Id: string; place: keyof typeof kinds }) {
  const { answer, loading, failed, reload } = useRecord(MYOTHERINSURANCES, Id);
  if (loading) return <ActivityInd />;
  return (
    <ScrollView contentContainerStyle={look.content}>
      <PapersGrid
        Id={Id}
        folder="other"
        record={answer?.MyOtherInsurances?.OtherInsurances?.[0]}
        kinds={kinds[place]}
        countFirst={place === 'wizard'}
        upload={UPLOADOTHERINSDOC}
        remove={DELETEOTHERINSDOC}
        onChanged={reload}
        endings={[...pictureEndings, 'pdf']}
        words={{ wrongType: 'Only jpg, jpeg, pdf files are allowed' }}
        show={({ tile, FileName }) => (tile === 'picture' ? { caption: FileName } : undefined)}
      />
      {failed && <LoadError block onRetry={reload} />}
    </ScrollView>
  );
}

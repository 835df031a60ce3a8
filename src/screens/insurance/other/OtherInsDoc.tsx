import { ScrollView } from 'react-native';

import { pictureEndings } from '@/components/forms/upload/paperRules';
import { PapersGrid } from '@/components/forms/upload/Papers';
import { LoadError } from '@/components/ui/LoadError';
import { Spinner } from '@/components/ui/Spinner';
import { useRead } from '@/hooks/useRead';

import { layout } from '../shared/layout';
import { ofLead } from '../shared/ofLead';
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
  const other = useRead(MYOTHERINSURANCES, ...ofLead(Id));
  if (other.state === 'loading') return <Spinner />;
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.content}>
      <PapersGrid
        Id={Id}
        folder="other"
        record={other.rows[0]}
        kinds={kinds[place]}
        countFirst={place === 'wizard'}
        upload={UPLOADOTHERINSDOC}
        remove={DELETEOTHERINSDOC}
        onChanged={other.reload}
        endings={[...pictureEndings, 'pdf']}
        words={{ wrongType: 'Only jpg, jpeg, pdf files are allowed' }}
        show={({ tile, FileName }) => (tile === 'picture' ? { caption: FileName } : undefined)}
      />
      {other.state === 'failed' && <LoadError block onRetry={other.reload} />}
    </ScrollView>
  );
}

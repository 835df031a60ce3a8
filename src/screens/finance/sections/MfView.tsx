import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';

import { MYMUTUALFUNDS } from '../shared/documents';
import { FundForm } from './MutualFundView';
import { UploadDocuments } from './UploadDocuments';
import { useRecord } from './useRecord';

/** The mutual-fund part of a lead. */
export default function MfView(props: SectionProps) {
  const { Id } = props.lead;
  const read = useRecord(MYMUTUALFUNDS, Id);
  return (
    <TileMenu
      {...props}
      tiles={[
        {
          txt: `${props.headerTitle}\nDetails`,
          img: 'mf.png',
          page: (close) => <FundForm Id={Id} read={read} onClose={close} />,
        },
        {
          txt: 'Upload \nDocuments',
          img: 'upload.png',
          page: (close) => <UploadDocuments {...props} type="MutualFund" read={read} onClose={close} />,
        },
      ]}
    />
  );
}

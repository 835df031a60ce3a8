import { useRead } from '@/hooks/useRead';
import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';

import { MYMUTUALFUNDS, recordOf } from '../shared/documents';
import { FundForm } from './MutualFundView';
import { UploadDocuments } from './UploadDocuments';

/** The mutual-fund part of a lead. */
export default function MfView(props: SectionProps) {
  const { Id } = props.lead;
  const { rows, ...read } = useRead(MYMUTUALFUNDS, recordOf(Id));
  const [fund] = rows;
  return (
    <TileMenu
      {...props}
      tiles={[
        {
          txt: `${props.headerTitle}\nDetails`,
          img: 'mf.png',
          page: (close) => <FundForm Id={Id} read={read} fund={fund} onClose={close} />,
        },
        {
          txt: 'Upload \nDocuments',
          img: 'upload.png',
          page: (close) => (
            <UploadDocuments {...props} type="MutualFund" read={read} record={fund} onClose={close} />
          ),
        },
      ]}
    />
  );
}

import { useState } from 'react';

import { ReportViewer } from '@/components/forms/viewers/ReportViewer';

import { ReportButton } from '../frame/buttons';
import { proposalHtml, type Proposal } from './htmlView';
import { downloadProposal, shareProposal } from './saving';
import { useLeaveViewer, useReport } from './useReport';

/** Makes a proposal of the figures as they stand, and shows it. */
export function ProposalButton({ proposal }: { proposal: () => Proposal }) {
  const { generating, make } = useReport('sip_report');
  const [file, setFile] = useState<string>();
  const close = useLeaveViewer(() => setFile(undefined));

  return (
    <>
      <ReportButton
        generating={generating}
        onClick={async () => setFile(await make(() => proposalHtml(proposal())))}
      />
      {file !== undefined && (
        <ReportViewer
          open
          paged
          close={close}
          title="Proposal"
          address={file}
          download={() => downloadProposal(file)}
          share={() => shareProposal(file)}
        />
      )}
    </>
  );
}

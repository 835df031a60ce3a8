import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';

import { serverConfig } from '@/settings';
import { showMessage } from '@/utils/flash';

import { openPage } from '@/utils/contactLinks';
import { checkAndDownloadUrl } from './checkAndDownloadUrl';
import { GETMOTORPOLICYPDF, type LeadRecord } from './view/documents';

type Motor = NonNullable<NonNullable<LeadRecord['Insurance']>['Motor']>;
export type Policy = NonNullable<Motor['MotorPolicy']>;

/**
 * Opens an issued policy: the copy that was uploaded, else the stored link, else a document that the server makes
 * from the quote.
 */
export function usePolicyDocument(policy?: Policy | null) {
  const client = useApolloClient();
  const [stage, setStage] = useState<'idle' | 'checking' | 'generating'>('idle');
  const running = useRef(false);

  const generate = async ({ MotorQuoteId, PolicyNum, Insurer }: Policy) => {
    setStage('generating');
    const { data, error } = await client.query({
      query: GETMOTORPOLICYPDF,
      variables: { Input: { MotorQuoteId, PolicyNum, Insurer } },
    });
    const link = data?.GetMotorPolicyPdf?.PdfLink;
    if (error) throw error;
    if (!link?.trim()) return;
    await openPage(link);
    showMessage({ message: 'Policy PDF generated successfully', type: 'success' });
  };

  const handleDownload = async () => {
    if (!policy?.Id || running.current) return;
    running.current = true;
    setStage('checking');
    try {
      const copy = `${serverConfig.uploadUrl}lead/insurance/motor/${policy.Id}/PolicyCopy`;
      const stored = policy.PdfLink?.trim() ?? '';
      if (await checkAndDownloadUrl(copy)) return;
      if (stored && (await checkAndDownloadUrl(stored))) return;
      if (policy.MotorQuoteId) await generate(policy);
      else showMessage({ message: 'Unable to download policy - no accessible source', type: 'danger' });
    } catch {
      showMessage({ message: 'Error generating PDF', type: 'danger' });
    } finally {
      running.current = false;
      setStage('idle');
    }
  };

  return { handleDownload, stage };
}

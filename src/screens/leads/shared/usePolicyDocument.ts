import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { serverConfig } from '@/settings';
import { openPage } from '@/utils/contactLinks';
import { showMessage } from '@/utils/flash';
import { notePlace } from '@/utils/navigation';
import { isIdNull } from '@/utils/string';

import { checkAndDownloadUrl } from './checkAndDownloadUrl';
import { GETMOTORPOLICYPDF, type LeadRecord } from './view/documents';

type Motor = NonNullable<NonNullable<LeadRecord['Insurance']>['Motor']>;
export type Policy = NonNullable<Motor['MotorPolicy']>;

/** Where a policy's document may be found, in the order in which it is looked for. */
export type PolicySources = {
  /** The address of the copy that was uploaded. */
  copy: string;
  PdfLink?: string | null;
  /** For a policy that was bought from a quote: has the server make the document, and gives its address. */
  print?: (client: ApolloClient) => Promise<string | null | undefined>;
  /** Flashed when there is none of them. */
  missing: { message: string; type: 'danger' | 'info' };
};

/** The address of a document that the server makes lasts minutes, and the hook tells a failure itself. */
export const afresh = { fetchPolicy: 'no-cache', errorPolicy: 'none', context: { silent: true } } as const;

export const copyAddress = (line: 'motor' | 'health' | 'life', Id: string): string =>
  `${serverConfig.uploadUrl}lead/insurance/${line}/${encodeURIComponent(Id)}/PolicyCopy`;

/** `Id` is the one by which the policy was opened: its own or its lead's. */
export function motorSources(policy: Policy, Id = policy.Id): PolicySources {
  const { MotorQuoteId, PolicyNum, Insurer, PdfLink } = policy;
  const print = async (client: ApolloClient) => {
    const variables = { Input: { MotorQuoteId, PolicyNum, Insurer } };
    const { data } = await client.query({ query: GETMOTORPOLICYPDF, variables, ...afresh });
    return data?.GetMotorPolicyPdf?.PdfLink;
  };
  return {
    copy: copyAddress('motor', Id),
    PdfLink,
    print: isIdNull(MotorQuoteId) ? undefined : print,
    missing: { message: 'Unable to download policy - no accessible source', type: 'danger' },
  };
}

/** Opens an issued policy outside the app, from the first source that has it. */
export function usePolicyDocument({ copy, PdfLink, print, missing }: PolicySources) {
  const client = useApolloClient();
  const { t } = useTranslation();
  const [stage, setStage] = useState<'idle' | 'checking' | 'generating'>('idle');
  const running = useRef(false);

  const find = async (isHere: () => boolean) => {
    const stored = PdfLink?.trim();
    if (await checkAndDownloadUrl(copy, isHere)) return;
    if ((stored && (await checkAndDownloadUrl(stored, isHere))) || !isHere()) return;
    if (!print) return showMessage({ ...missing, message: t(missing.message) });
    setStage('generating');
    const link = (await print(client))?.trim();
    if (!isHere()) return;
    if (!link) throw new Error('The answer names no document');
    await openPage(link);
    showMessage({ message: t('Policy PDF generated successfully'), type: 'success' });
  };

  const handleDownload = async () => {
    if (running.current) return;
    running.current = true;
    setStage('checking');
    // Made or not, a document must not come over what the user has gone on to.
    const isHere = notePlace();
    await find(isHere).catch(
      () => isHere() && showMessage({ message: t('Error generating PDF'), type: 'danger' }),
    );
    running.current = false;
    setStage('idle');
  };

  return { handleDownload, stage };
}

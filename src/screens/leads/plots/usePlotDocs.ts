import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { confirm } from '@/components/ui/confirm';
import { reasonOf } from '@/graphql/outcome';
import { useRead } from '@/hooks/useRead';
import { Alert } from '@/platform/alert';
import { getFileInfo, pickDocument } from '@/platform/files';
import { showMessage } from '@/utils/flash';
import { uuidv4 } from '@/utils/string';
import { generateRNFile, getChatFileUrl, safeFileName, sendUnderOneName } from '@/utils/uploads';

import { DELETE_PLOT_DOC, LEAD_PLOTS_WITH_DOCS_QUERY, UPLOAD_PLOT_DOC } from '../shared/plots/documents';

const LARGEST = 5_242_880;

/** The plots booked on a lead, and what can be done with their documents. */
export function usePlotDocs(leadId: string) {
  const { t } = useTranslation();
  const client = useApolloClient();
  const { rows: plots, ...read } = useRead(
    LEAD_PLOTS_WITH_DOCS_QUERY,
    { Filters: { Conditions: [`LeadId,=,${leadId}`] } },
    { skip: !leadId, fetchPolicy: 'cache-and-network' },
  );
  /** Plots that a file is on its way to, and files that are being deleted. */
  const [busy, setBusy] = useState<ReadonlySet<string>>(new Set());

  const during = async (key: string, done: string, failed: string, task: () => Promise<unknown>) => {
    setBusy((now) => new Set(now).add(key));
    try {
      await task();
      showMessage({ message: t(done), type: 'success', position: 'top' });
      await read.reload();
    } catch (error) {
      showMessage({ message: reasonOf({ error }, failed), type: 'danger', position: 'top' });
    } finally {
      setBusy((now) => new Set([...now].filter((other) => other !== key)));
    }
  };

  const upload = async (Id: string) => {
    const picked = await pickDocument(['*/*']).catch(() => undefined);
    const asset = picked?.canceled ? undefined : picked?.assets?.[0];
    if (!asset) return;
    const size = asset.fileSize ?? (await getFileInfo(asset.uri).catch(() => ({ size: 0 }))).size;
    if (size > LARGEST) {
      Alert.alert(t('File too large'), t('Maximum file size is 5 MB'));
      return;
    }
    const send = (FileName: string) => {
      const Name = getChatFileUrl('plots', Id, FileName);
      const variables = { Id, Name, FileName, File: generateRNFile(asset, FileName) };
      return client.mutate({ mutation: UPLOAD_PLOT_DOC, variables, context: { repeat: true } });
    };
    const makeName = () => `${uuidv4()}_${safeFileName(asset.name ?? 'upload')}`;
    await during(Id, 'Uploaded successfully', 'Upload failed', () =>
      sendUnderOneName(`${Id} ${size} ${asset.name}`, makeName, send),
    );
  };

  const remove = (Id: string, FileName: string) => {
    const send = () => {
      const variables = { Id, FileName, Name: getChatFileUrl('plots', Id, FileName) };
      return during(FileName, 'Deleted', 'Delete failed', () =>
        client.mutate({ mutation: DELETE_PLOT_DOC, variables }),
      );
    };
    confirm(t('Delete Document'), t('Remove this document?'), {
      text: 'Delete',
      style: 'destructive',
      onPress: send,
    });
  };

  return { plots, read, busy, upload, remove };
}

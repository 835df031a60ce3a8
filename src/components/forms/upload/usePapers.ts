import { useApolloClient } from '@apollo/client/react';
import type { DocumentNode } from 'graphql';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useDocumentUpload, type UploadRefusal } from '@/hooks/useDocumentUpload';
import { Alert } from '@/platform/alert';
import { showMessage } from '@/utils/flash';
import { isIdNull } from '@/utils/string';
import { getChatFileUrl, sendUnderOneName } from '@/utils/uploads';

import { freeName, MOST_PAPERS, paperEndings, papersOf, type Paper } from './paperRules';

export type PapersSource = {
  /** Of the record, which is also its lead's. */
  Id: string;
  /** A copied or renewed lead keeps its files in its parent's folder. */
  parentId?: string | null;
  /** The product's word in the stored path: "motor", "loan". */
  folder: string;
  /** As the server answers it; every list of files in it counts, each with its `FileName` and `CreatedAt`. */
  record?: object | null;
  /** Both take `Id`, `Name`, `DocType` and `FileName` and answer the record; the upload also `File` and `Pass`. */
  upload: DocumentNode;
  remove: DocumentNode;
  /** Called after each upload and deletion. */
  onChanged?: () => unknown;
  /** In lower case and without a dot. Pictures, PDFs, sheets and texts when absent. */
  endings?: readonly string[];
  words?: { wrongType?: string; uploaded?: string; deleted?: string };
  /** The refusals that are told in an alert; the others are flashed. */
  alerts?: readonly UploadRefusal[];
};

/** The files of one kind, and sending and deleting them. */
export function usePapers(
  kind: string,
  {
    Id,
    parentId,
    folder,
    record,
    onChanged,
    endings = paperEndings,
    words,
    alerts,
    ...mutations
  }: PapersSource,
) {
  const client = useApolloClient();
  const { t } = useTranslation();
  // An answer is newer than the record at hand, until that changes too.
  const [answered, setAnswered] = useState<{ over: unknown; papers: Paper[] }>();
  const all = answered && answered.over === record ? answered.papers : papersOf(record);
  const papers = all.filter(({ DocType }) => DocType === kind);
  const [sentAs, setSentAs] = useState('');
  const owner = parentId && !isIdNull(parentId) ? parentId : Id;

  const change = async (
    request: { mutation: DocumentNode; context?: { repeat: true } },
    done: string,
    FileName: string,
    file?: object,
  ) => {
    const { data } = await client.mutate<Record<string, object | null>>({
      ...request,
      variables: { ...file, Id, DocType: kind, FileName, Name: getChatFileUrl(folder, owner, FileName) },
    });
    const changed = Object.values(data ?? {}).find((value) => value && typeof value === 'object');
    if (changed) setAnswered({ over: record, papers: papersOf(changed) });
    showMessage({ message: t(done), type: 'success' });
    // The change is stored, whatever becomes of reading the record again.
    Promise.resolve(onChanged?.()).catch(() => undefined);
  };

  const upload = useDocumentUpload({
    endings,
    full: papers.length >= MOST_PAPERS,
    send: (document, file) =>
      sendUnderOneName(
        `${Id} ${kind} ${file}`,
        (inDoubt) => freeName(document.FileName, [...all.map((paper) => paper.FileName), ...inDoubt]),
        (FileName) => {
          setSentAs(FileName);
          // The same file under the same name changes nothing, however often it is sent.
          return change(
            { mutation: mutations.upload, context: { repeat: true } },
            words?.uploaded ?? 'Files uploaded successfully',
            FileName,
            document,
          );
        },
      ),
    refuse: (usual, reason) => {
      const message = reason === 'type' && words?.wrongType ? t(words.wrongType) : usual;
      if (!alerts?.includes(reason)) showMessage({ message });
      else if (reason === 'limit') Alert.alert(t('Upload Limit Reached'), `${message}.`);
      else Alert.alert(message);
    },
  });

  // The client tells a failure; the file stays in the list.
  const remove = (name: string) =>
    change({ mutation: mutations.remove }, words?.deleted ?? 'Deleted successfully', name).catch(
      () => undefined,
    );

  return {
    papers,
    // One that stands in the list has arrived, whatever became of its answer.
    upload: all.some(({ FileName }) => FileName === sentAs) ? { ...upload, error: '' } : upload,
    remove,
    addressOf: (name: string) => getChatFileUrl(folder, owner, name, true),
  };
}

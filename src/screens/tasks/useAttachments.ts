import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { tellFailure } from '@/components/ui/tellFailure';
import { readRows } from '@/graphql/readRows';
import { noteSave } from '@/graphql/saves';
import { useSave } from '@/hooks/useSave';
import { pickDocument } from '@/platform/files';
import { contains } from '@/utils/alike';
import { showMessage } from '@/utils/flash';
import { generateRNFile } from '@/utils/uploads';

import {
  DELETEMYTASKATTACHMENT,
  TASKS,
  UPLOADMYTASKATTACHMENT,
  type Attachment,
  type Schedule,
} from './documents';

/** How the server finds the entry of an occurrence; nothing for a row that names none. */
export const referenceOf = (row: Schedule | undefined) =>
  row?.Id && row.User?.Id && row.StartDateTime
    ? { SchedId: row.Id, UserId: row.User.Id, TaskStartTime: row.StartDateTime }
    : undefined;

type Reference = NonNullable<ReturnType<typeof referenceOf>>;

/** Finds an entry as soon as its files are as they should be. */
const entryThat =
  ({ SchedId, UserId, TaskStartTime }: Reference, isDone: (files: readonly Attachment[]) => boolean) =>
  async (client: ApolloClient) => {
    const entries = await readRows(client, TASKS, { Conditions: [`SchedId,=,${SchedId}`] });
    return entries?.filter(
      (entry) => contains(entry, { UserId, TaskStartTime }) && isDone(entry.Attachments ?? []),
    );
  };

/** Adds and removes the files of entries. `onChange` gets the entry's files as they are afterwards. */
export function useAttachments(removedMessage: string, onChange?: (files: Attachment[]) => void) {
  const { t } = useTranslation();
  const { cache } = useApolloClient();
  const [send, uploading] = useSave(UPLOADMYTASKATTACHMENT, { silent: true });
  const [discard] = useSave(DELETEMYTASKATTACHMENT, { silent: true });
  const [removing, setRemoving] = useState<readonly string[]>([]);

  const complain = (title: string, failure: Parameters<typeof tellFailure>[0]) =>
    tellFailure(failure, title, 'Please try again.');

  async function upload(row: Schedule, held = row.Task?.Attachments) {
    const reference = referenceOf(row);
    const before = held?.map(({ Url }) => Url) ?? [];
    const picked = await pickDocument(['*/*']).catch((error: unknown) =>
      complain('Upload failed', { error }),
    );
    const asset = picked?.assets?.[0];
    const File = generateRNFile(asset, asset?.name || `file-${Date.now()}`);
    if (!File || !reference) return;
    const outcome = await send(
      { Input: reference, File },
      {
        label: File.name,
        subject: [reference, File.name],
        find: entryThat(reference, (files) =>
          files.some(({ Url, FileName }) => !before.includes(Url) && contains(FileName, File.name)),
        ),
      },
    );
    if (!outcome.ok) return complain('Upload failed', outcome);
    const entry = outcome.data.UploadMyTaskAttachment;
    // A first file makes the entry, which the occurrence in the list has not heard of.
    if (entry) {
      cache.modify({
        id: cache.identify(row),
        fields: { Task: (_old, { toReference }) => toReference(entry) },
      });
    }
    onChange?.(entry?.Attachments ?? []);
    noteSave();
    showMessage({ message: t('File uploaded'), type: 'success' });
  }

  async function remove(row: Schedule, { Url }: Attachment) {
    const reference = referenceOf(row);
    if (!Url || !reference) return;
    setRemoving((urls) => [...urls, Url]);
    const outcome = await discard(
      { Input: { ...reference, Url } },
      { subject: Url, find: entryThat(reference, (files) => files.every((file) => file.Url !== Url)) },
    );
    setRemoving((urls) => urls.filter((url) => url !== Url));
    if (!outcome.ok) return complain('Delete failed', outcome);
    onChange?.(outcome.data.DeleteMyTaskAttachment?.Attachments ?? []);
    noteSave();
    showMessage({ message: t(removedMessage), type: 'success' });
  }

  return { upload, uploading, remove, isRemoving: ({ Url }: Attachment) => removing.includes(Url ?? '') };
}

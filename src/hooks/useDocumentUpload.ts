import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard } from 'react-native';

import { reasonOf } from '@/graphql/outcome';
import { pickDocument, type PickedAsset, type PickResult } from '@/platform/files';
import { checkIfPdfIsEncrypted } from '@/platform/pdfCheck';
import { showMessage } from '@/utils/flash';
import { joined } from '@/utils/string';
import { generateRNFile, safeFileName, type UploadFile } from '@/utils/uploads';

import { nameOf, refusalOf, type Refusal } from './checkPicked';

/** What the upload mutations take. `Pass` is there only for a protected PDF. */
type DocumentToSend = { File: UploadFile; FileName: string; Pass?: string };

export type UploadRefusal = Refusal | 'limit';

type Options = {
  /** The screen's mutation. What it throws is a failed upload. `file` tells what was picked from other files. */
  send: (document: DocumentToSend, file: string) => Promise<unknown>;
  /** The endings that are accepted, in lower case and without a dot; any when absent. */
  endings?: readonly string[];
  /** The list that the file would join has its five. */
  full?: boolean;
  /** Tells the user why a picked file is not sent; a flash message when absent. */
  refuse?: (message: string, reason: UploadRefusal) => void;
};

const refusals = {
  type: 'Invalid file type',
  size: 'File size should not be greater than 3 MB',
  limit: 'Maximum upload limit reached (5 files)',
  missing: 'The file cannot be read. Please choose it again.',
};

type Chosen = { asset: PickedAsset; name: string; isProtected: boolean };

/**
 * Picks a document, tests it, asks for the password of a protected PDF, and sends it. After a failure the document
 * stays chosen, and `retry` sends it again. Draw `<EncryptedPdf {...upload.prompt} />` beside the control.
 */
export function useDocumentUpload({
  send,
  endings,
  full,
  refuse = (message) => showMessage({ message }),
}: Options) {
  const { t } = useTranslation();
  const [chosen, setChosen] = useState<Chosen>();
  const [asking, setAsking] = useState(false);
  const [password, setPassword] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState('');
  const sending = useRef(false);

  const clear = () => {
    setChosen(undefined);
    setError('');
    setPassword('');
    setAsking(false);
  };

  const start = async ({ asset, name }: Chosen, Pass?: string) => {
    const File = generateRNFile(asset, name);
    if (!File) return refuse(t(refusals.missing), 'missing');
    if (sending.current) return;
    sending.current = true;
    setBusy(true);
    setError('');
    try {
      await send(
        { File, FileName: name, ...(Pass !== undefined && { Pass }) },
        joined(' ', name, asset.fileSize),
      );
      clear();
    } catch (failure) {
      const message = reasonOf({ error: failure }, 'The upload failed. Please try again.');
      setError(message);
      showMessage({ message, type: 'danger' });
    } finally {
      sending.current = false;
      setBusy(false);
    }
  };

  const proceed = (document: Chosen) => (document.isProtected ? setAsking(true) : start(document));

  /** Takes a picker's result, such as that of `MediaPickerSheet`. */
  const choose = async ({ canceled, assets }: PickResult) => {
    const asset = assets?.[0];
    if (canceled || !asset || sending.current) return;
    const reason = await refusalOf(asset, endings).catch(() => 'missing' as const);
    if (reason) return refuse(t(refusals[reason]), reason);
    if (full) return refuse(t(refusals.limit), 'limit');
    const isProtected = (await checkIfPdfIsEncrypted(asset.uri)) === true;
    const document = { asset, name: safeFileName(nameOf(asset)), isProtected };
    setError('');
    setChosen(document);
    await proceed(document);
  };

  return {
    /** Opens the phone's document picker. */
    pick: async () => {
      const result = await pickDocument(['*/*']).catch(() => refuse(t(refusals.missing), 'missing'));
      if (result) await choose(result);
    },
    choose,
    busy,
    /** The name of the document that is chosen and not sent yet. */
    fileName: chosen?.name,
    /** What went wrong with it, in the user's words. */
    error,
    retry: async () => {
      if (chosen) await proceed(chosen);
    },
    clear,
    prompt: {
      visible: asking,
      password,
      setPassword,
      t,
      onClose: () => {
        setPassword('');
        setAsking(false);
      },
      onSubmit: () => {
        Keyboard.dismiss();
        setAsking(false);
        setPassword('');
        if (chosen) void start(chosen, password);
      },
    },
  };
}

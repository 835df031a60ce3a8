import { useApolloClient } from '@apollo/client/react';
import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useRef, useState } from 'react';

import { MYCONTACTS } from '@/graphql/queries';
import { readRows } from '@/graphql/readRows';
import { asOne } from '@/graphql/saves';
import { earliestNow, isSince } from '@/graphql/serverClock';
import { sessionGate } from '@/graphql/sessionGate';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { pickDocument } from '@/platform/files';
import { showMessage } from '@/utils/flash';
import { MAYBE_SAVED, NO_CONNECTION } from '@/utils/plainWords';
import { generateRNFile } from '@/utils/uploads';

import { alertFailure } from '../shared/alertFailure';
import { CREATE_CONTACT, IMPORT_CONTACTS } from './documents';
import { hasFailed, rowsOf, summaryOf, type BookRow, type ImportResult } from './phoneBook';

const FAILED = 'Failed to import contacts.';
const SHEETS = [
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/vnd.ms-excel',
];

const messageOf = (error: unknown) => (error instanceof Error ? error.message : '');

/** The usable contacts of the phone; nothing, and the user knows why, when they could not be read. */
export async function syncPhoneContacts(): Promise<BookRow[] | void> {
  // An older installed build may lack the facility.
  const contacts = await import('@/platform/contacts').catch(() => undefined);
  if (!contacts) return Alert.alert('Update required', 'Please update the app to enable phone contact sync.');
  try {
    const { granted, status } = await contacts.askForContacts();
    if (!granted)
      return Alert.alert('Permission needed', `Contacts access was not granted (${status || 'unknown'}).`);
    const book = await contacts.readPhoneBook();
    const rows = rowsOf(book);
    if (!rows.length)
      Alert.alert(
        'No contacts',
        `Fetched ${book.length} phone contact(s), but none had a valid 10-digit mobile number.`,
      );
    return rows;
  } catch (error) {
    return Alert.alert('Sync failed', messageOf(error) || 'Could not read phone contacts.');
  }
}

/** The two ways to add many prospects. Either ends in a `result`, or in a dialog. */
export function useImport() {
  const client = useApolloClient();
  const routeKey = use(NavigationRouteContext)?.key;
  // The server takes each number only once.
  const [create] = useSave(CREATE_CONTACT, { silent: true, fetchPolicy: 'no-cache', repeat: 'by hand' });
  const [upload, uploading] = useSave(IMPORT_CONTACTS, { silent: true, repeat: 'by hand' });
  const [progress, setProgress] = useState<string>();
  const [result, setResult] = useState<ImportResult>();

  const hadNoAnswer = useRef(false);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  function finish(answered: ImportResult) {
    const counts = { ...answered, afterLost: hadNoAnswer.current };
    hadNoAnswer.current ||= counts.Message === MAYBE_SAVED;
    if (hasFailed(counts)) Alert.alert(counts.Message || FAILED);
    else if (counts.Message === MAYBE_SAVED) Alert.alert(MAYBE_SAVED);
    else if (isOpen.current) setResult(counts);
    // A long import goes on when its page is left.
    else showMessage({ type: 'success', message: `Contacts Imported! ${summaryOf(counts)}` });
  }

  async function importRows(rows: readonly BookRow[]) {
    const counts = { CreatedCount: 0, DuplicateCount: 0, FailedCount: 0, Message: '' };
    const begun = earliestNow();
    const unanswered: string[] = [];
    const session = sessionGate.getSessionNumber();
    for (const [at, { name, mobile }] of rows.entries()) {
      setProgress(`${at + 1} of ${rows.length}`);
      const outcome = await create({ Input: { FullName: name, Mobile: mobile } });
      // The rest of this phone book is not for whoever signs in next.
      if (session !== sessionGate.getSessionNumber()) return;
      if (outcome.ok) counts.CreatedCount += 1;
      else if (outcome.unanswered) unanswered.push(mobile);
      else if (/already exists/i.test(messageOf(outcome.error))) counts.DuplicateCount += 1;
      else {
        counts.FailedCount += 1;
        if (messageOf(outcome.error) === NO_CONNECTION) counts.Message = NO_CONNECTION;
      }
    }
    if (unanswered.length) {
      const stored = await readRows(client, MYCONTACTS, {
        Ins: [{ ColumnName: 'Mobile', Strings: unanswered }],
      });
      const created = stored?.filter(({ CreatedAt }) => isSince(CreatedAt, begun)).length ?? 0;
      counts.CreatedCount += created;
      counts.DuplicateCount += (stored?.length ?? 0) - created;
      counts.FailedCount += unanswered.length - (stored?.length ?? 0);
      if (!stored) counts.Message = MAYBE_SAVED;
    }
    setProgress(undefined);
    finish(counts);
  }

  async function pickAndUploadExcel() {
    try {
      const { canceled, assets } = await pickDocument(SHEETS);
      if (canceled || !assets?.length) return;
      const File = generateRNFile(assets[0]);
      if (!File) return Alert.alert('Could not read the selected file.');
      const outcome = await upload({ File });
      if (outcome.ok) {
        if (outcome.data.ImportContacts) finish(outcome.data.ImportContacts);
        return;
      }
      hadNoAnswer.current ||= outcome.unanswered;
      alertFailure(outcome.error, FAILED);
    } catch (error) {
      alertFailure(error, FAILED);
    }
  }

  return {
    importing: uploading || progress !== undefined,
    progress,
    result,
    importRows: (rows: readonly BookRow[]) => asOne(routeKey, () => importRows(rows)),
    pickAndUploadExcel,
  };
}

import { Alert } from '@/platform/alert';
import { mayWriteStorage, systemDownload } from '@/platform/files';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { fetchAndShare } from '@/utils/sharing';
import { savedFileName } from '@/utils/uploads';

/** Saves and shares the reports that the server has made. None of these functions throws. */

const pathOf = (address: string) => address.replace(/[?#].*$/s, '');

/** The name under which a file lies on the phone. */
export function fileNameOf(address: string): string {
  const last = pathOf(address).split('/').pop();
  return last ? savedFileName(last) : `file_${Date.now()}.pdf`;
}

function mimeForUrl(address: string): string {
  const path = pathOf(address).toLowerCase();
  if (path.endsWith('.xlsx')) return 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
  return path.endsWith('.xls') ? 'application/vnd.ms-excel' : 'application/pdf';
}

/** Any other kind of address could name one of the phone's own files. */
const isOnTheWeb = (address: string) => /^https?:\/\//i.test(address);

export async function downloadOnly(address: string): Promise<void> {
  if (!isOnTheWeb(address)) return;
  const file = {
    name: fileNameOf(address),
    type: mimeForUrl(address),
    description: i18n.t('Downloading file...'),
  };
  await systemDownload(address, file).then(
    () => showMessage({ message: i18n.t('Downloaded successfully'), type: 'success' }),
    () => {},
  );
}

/** Ends when the question for the storage is answered; the download goes on after it. */
export async function downloadPermission(address: string): Promise<void> {
  const allowed = await mayWriteStorage(
    i18n.t('Storage Permission Required'),
    i18n.t('App needs access to your storage to download the file'),
  ).catch(() => undefined);
  if (allowed) void downloadOnly(address);
  else if (allowed === false) Alert.alert(i18n.t('Storage Permission Not Granted'));
}

export async function shareOnly(address: string): Promise<void> {
  if (!isOnTheWeb(address)) return;
  const [name, type] = [fileNameOf(address), mimeForUrl(address)];
  const title = i18n.t(type === 'application/pdf' ? 'Share PDF' : 'Share Excel');
  await fetchAndShare(address, { title, type, name }).catch(() => {});
}

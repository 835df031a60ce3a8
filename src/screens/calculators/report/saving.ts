import { deliverFile, saveToDownloads } from '@/platform/files';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';

const type = 'application/pdf';

const tell = (kind: 'success' | 'danger', message: string) =>
  showMessage({ message: i18n.t(message), type: kind });

const downloadFailed = () => tell('danger', 'Failed to download PDF. Please try again.');

/** Each copy has the time in its name, to the millisecond. Answers that name once the copy is there. */
async function saveCopy(file: string, title: string, success: string): Promise<string | undefined> {
  const name = `${title}_${new Date().toISOString().replace(/[-:.]/g, '')}.pdf`;
  if (await saveToDownloads(file, { name, type, title, description: i18n.t('PDF file') })) {
    tell('success', success);
    return name;
  }
  tell('danger', 'PDF was saved but could not be found');
}

export const downloadProposal = (file: string) =>
  saveCopy(file, 'Details', 'PDF downloaded successfully').catch(downloadFailed);

export const shareProposal = (file: string) =>
  deliverFile(file, { title: 'Details', type, name: 'Details.pdf' }).catch(() =>
    tell('danger', 'Failed to share PDF'),
  );

export async function downloadAndShareEmiReport(file: string): Promise<void> {
  try {
    const name = await saveCopy(file, 'EMIDetails', 'Downloaded successfully');
    if (name) await deliverFile(file, { title: 'EMIDetails', type, name });
  } catch {
    downloadFailed();
  }
}

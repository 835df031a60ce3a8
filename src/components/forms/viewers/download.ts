import { Alert } from '@/platform/alert';
import { mayWriteStorage, systemDownload } from '@/platform/files';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { fetchAndShare } from '@/utils/sharing';
import { getDownloadType, getFileExtention, getRequestUrl } from '@/utils/uploads';

type DownloadReport = (success: boolean, message: string) => void;

type Kind = {
  prefix: string;
  title: string;
  failure: string;
  /** The ending of a file whose address has none. */
  ending: string;
  type: (extension: string | undefined, ending: string) => string;
};

const failed = 'Download failed. Please try again.';

/** How each viewer names and announces what it saves. */
const kinds = {
  pdf: {
    prefix: 'newsletter_',
    title: 'Save File',
    failure: failed,
    ending: 'pdf',
    type: (extension) => getDownloadType(extension),
  },
  image: {
    prefix: 'image_',
    title: 'Save Image',
    failure: 'Failed to download image',
    ending: 'jpg',
    type: (extension) => (extension?.includes('png') ? 'image/png' : 'image/jpeg'),
  },
  video: {
    prefix: 'video_',
    title: 'Save Video',
    failure: failed,
    ending: 'mp4',
    type: (_extension, ending) => `video/${ending}`,
  },
} satisfies Record<string, Kind>;

/**
 * Fetches a stored file and hands it to the user: on the phone through the share sheet, in the browser as a
 * download. A failure flashes its message, and gives it back for the viewer to keep in sight.
 */
export async function downloadAndShare(
  address: string,
  kind: keyof typeof kinds,
  stamp?: string,
): Promise<string | undefined> {
  const { prefix, title, failure, ending: usual, type }: Kind = kinds[kind];
  const from = getRequestUrl(address, stamp);
  const extension = getFileExtention(from);
  const ending = kind === 'video' ? (extension ?? usual).toLowerCase() : (extension ?? usual);
  const name = `${prefix}${Date.now()}.${ending}`;
  try {
    await fetchAndShare(from, { title: i18n.t(title), type: type(extension, ending), name });
  } catch {
    showMessage({ message: i18n.t(failure), type: 'danger' });
    return failure;
  }
}

/** Lets the phone's download manager store a file. */
async function downloadFile(address: string, report?: DownloadReport): Promise<void> {
  const from = getRequestUrl(address);
  const extension = getFileExtention(from) ?? 'jpg';
  const now = new Date();
  const number = Math.floor(now.getTime() + now.getSeconds() / 2);
  try {
    await systemDownload(from, {
      name: `newsletter_${number}.${extension}`,
      type: getDownloadType(extension),
      description: i18n.t('Downloading file...'),
    });
  } catch {
    report?.(false, i18n.t('Failed to download file. Please try again.'));
    return;
  }
  report?.(true, i18n.t('File downloaded successfully'));
}

/** `downloadFile`, after asking for the storage where the phone keeps it behind a question. */
export async function checkPermission(address: string, report?: DownloadReport): Promise<void> {
  let allowed: boolean;
  try {
    allowed = await mayWriteStorage(
      i18n.t('Storage Permission Required'),
      i18n.t('Application needs access to your storage to download File'),
    );
  } catch {
    report?.(false, i18n.t('Permission request failed'));
    return;
  }
  if (allowed) return downloadFile(address, report);
  Alert.alert(i18n.t('Error'), i18n.t('Storage Permission Not Granted'));
  report?.(false, i18n.t('Storage Permission Not Granted'));
}

import { deliverFile, fetchFile, getFileInfo, type Delivery, type RequestHeaders } from '@/platform/files';
import { safeFileName } from '@/utils/uploads';

type Shared = Delivery & { name: string; headers?: RequestHeaders };

/** Fetches a file and hands it to the share sheet. Throws when there is nothing to hand over. */
export async function shareFile(address: string, { headers, ...delivery }: Shared): Promise<void> {
  const name = safeFileName(delivery.name);
  const file = await fetchFile(address, name, headers);
  if (!(await getFileInfo(file)).size) throw new Error('Downloaded PDF is empty');
  await deliverFile(file, { ...delivery, name });
}

/** The same where a failure only gives the button back. */
export const shareQuietly = (address: string, shared: Shared) => shareFile(address, shared).catch(() => {});

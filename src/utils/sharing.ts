import { deliverFile, fetchFile, getFileInfo, type Delivery, type RequestHeaders } from '@/platform/files';

import { notePlace } from './navigation';

type Shared = Delivery & { name: string; headers?: RequestHeaders };

/**
 * Fetches a file and hands it to the user, who may have gone on to another screen by then: nothing opens over that one.
 * Throws when there is nothing to hand over.
 */
export async function fetchAndShare(address: string, { headers, ...delivery }: Shared): Promise<void> {
  const isHere = notePlace();
  const file = await fetchFile(address, delivery.name, headers);
  if (!(await getFileInfo(file)).size) throw new Error('Downloaded PDF is empty');
  if (isHere()) await deliverFile(file, delivery);
}

import { deliverFile, fetchFile, getFileInfo, type Delivery, type RequestHeaders } from '@/platform/files';

import { notePlace } from './navigation';

type Shared = Delivery & { name: string; headers?: RequestHeaders };

/**
 * Fetches a file and hands it to the user, or throws when there is nothing to hand over. For a user who has gone on to
 * another screen by then it does neither, and answers false: nothing opens over that one.
 */
export async function fetchAndShare(address: string, { headers, ...delivery }: Shared): Promise<boolean> {
  const isHere = notePlace();
  try {
    const file = await fetchFile(address, delivery.name, headers);
    if (!(await getFileInfo(file)).size) throw new Error('Downloaded PDF is empty');
    if (!isHere()) return false;
    await deliverFile(file, delivery);
    return true;
  } catch (error) {
    if (isHere()) throw error;
    return false;
  }
}

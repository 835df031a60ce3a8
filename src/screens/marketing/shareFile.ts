import { fetchAndShare } from '@/utils/sharing';
import { safeFileName } from '@/utils/uploads';

type Shared = Parameters<typeof fetchAndShare>[1];

export const shareFile = (address: string, shared: Shared) =>
  fetchAndShare(address, { ...shared, name: safeFileName(shared.name) });

/** The same where a failure only gives the button back. */
export const shareQuietly = (address: string, shared: Shared) => shareFile(address, shared).catch(() => {});

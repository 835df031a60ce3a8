import type { PickedAsset } from '@/platform/files';
import { writeAmount } from '@/utils/amounts';

export const money = (amount: unknown): string => writeAmount(amount, { missing: '—' });

/** Whether a status says that the cover has ended. The words for a running one are looked for first, even inside others. */
export const hasEnded = (status: string): boolean =>
  !/issue|active|paid|inforce/i.test(status) && /cancel|reject|expire|lapse/i.test(status);

/** Some pickers give a file no name. */
export const copyName = ({ name, uri }: Pick<PickedAsset, 'name' | 'uri'>, now = Date.now()): string =>
  name?.trim() || uri.split('/').pop() || `file-${now}.jpg`;

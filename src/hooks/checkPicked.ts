import { getFileInfo, type PickedAsset } from '@/platform/files';
import { endingOf } from '@/utils/uploads';

const maxFileSize = 3 * 1024 * 1024;

/** Why a picked file cannot be sent. */
export type Refusal = 'missing' | 'size' | 'type';

/** What the file is called, whichever picker it came from. */
export const nameOf = (file: PickedAsset): string =>
  file.name ?? file.fileName ?? file.uri.split('/').pop() ?? '';

export const isPdf = ({ mimeType, name }: { mimeType?: string; name: string }): boolean =>
  !!mimeType?.includes('pdf') || /\.pdf$/i.test(name);

/** Tests the file itself: pickers know neither its size for sure nor whether it is still there. */
export async function refusalOf(
  file: PickedAsset,
  endings?: readonly string[],
): Promise<Refusal | undefined> {
  const ending = endingOf(nameOf(file))?.toLowerCase();
  if (endings && !endings.includes(ending ?? '')) return 'type';
  const { exists, size } = await getFileInfo(file.uri);
  if (!exists) return 'missing';
  return size > maxFileSize ? 'size' : undefined;
}

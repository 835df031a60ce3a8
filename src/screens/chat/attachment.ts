import { nameOf } from '@/hooks/checkPicked';
import { getFileInfo, type PickedAsset } from '@/platform/files';
import { uuidv4 } from '@/utils/string';
import { endingOf } from '@/utils/uploads';

const largest = 3_000_000;

/** What may be attached, by the end of its name. */
const endings = [
  'jpg',
  'jpeg',
  'png',
  'gif',
  'pdf',
  'xlsx',
  'xls',
  'doc',
  'docx',
  'mp3',
  'wav',
  'm4a',
  'mp4',
  'webm',
  'ogg',
];

/** Why a picked file can't be sent, in the user's words. */
export async function refusalOf(file: PickedAsset): Promise<string | undefined> {
  if (!endings.includes(endingOf(nameOf(file))?.toLowerCase() ?? '')) return 'Invalid file type';
  const { exists, size } = await getFileInfo(file.uri);
  if (!exists) return 'The file cannot be read. Please choose it again.';
  return size > largest ? 'File size should not be greater than 3 MB' : undefined;
}

export const isAudio = (name: string, type = ''): boolean =>
  /\.(mp3|wav|m4a|mp4|webm|ogg|opus|flac|aac)$/i.test(name) || type.startsWith('audio/');

/** The name under which the server keeps a file. Recordings are kept as ".mp3", whatever they are. */
export const storedName = (name: string): string =>
  `${uuidv4()}_${name.replaceAll('&', '').replace(/\.(wav|webm|m4a|mp4|ogg)$/i, '.mp3')}`;

/** "0:07" */
export function clock(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds));
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
}

/** How a stored file is shown, told by the end of its name. */
export function kindOf(name: string): 'pdf' | 'excel' | 'word' | 'audio' | 'image' {
  const ending = endingOf(name)?.toLowerCase() ?? '';
  if (ending === 'pdf') return 'pdf';
  if (ending.startsWith('xls')) return 'excel';
  if (ending.startsWith('doc')) return 'word';
  return ending === 'mp3' || ending === 'wav' ? 'audio' : 'image';
}

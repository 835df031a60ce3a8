import { Directory, File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';

import { getItem, removeItem, setItem } from './deviceStore';
import type { PickResult } from './files';

const STORE = 'photoFor';
/** Where the camera puts its photos. One that reached the app was deleted there, or copied. */
const FOLDER = 'ImagePicker';
/** Whoever comes back later takes another one. */
const RECENT = 15 * 60 * 1000;

/** The photo that lies there since the phone ended the app behind its camera, if the same one is asked for again. */
async function lostPhoto(purpose: string): Promise<PickResult | undefined> {
  const [at, ...words] = (await getItem(STORE))?.split(' ') ?? [];
  const since = Number(at);
  if (words.join(' ') !== purpose || Date.now() - since > RECENT) return undefined;
  const photos = new Directory(Paths.cache, FOLDER)
    .list()
    .filter((file) => file instanceof File)
    .filter(({ size, lastModified }) => size && (lastModified ?? 0) >= since)
    .sort((one, other) => (other.lastModified ?? 0) - (one.lastModified ?? 0));
  const [photo] = photos;
  if (!photo) return undefined;
  const { uri, name, size } = photo;
  return { canceled: false, assets: [{ uri, fileName: name, mimeType: 'image/jpeg', fileSize: size }] };
}

/** Opens the camera. Cheap Androids end the app behind it: there the next try finds the photo. */
export async function keepingPhoto(purpose: string | undefined, take: () => Promise<PickResult>) {
  const mayLose = Platform.OS === 'android' && purpose !== undefined;
  const lost = mayLose && (await lostPhoto(purpose).catch(() => undefined));
  try {
    if (lost) return lost;
    if (mayLose) await setItem(STORE, `${Date.now()} ${purpose}`).catch(() => {});
    return await take();
  } finally {
    if (mayLose) void removeItem(STORE).catch(() => {});
  }
}

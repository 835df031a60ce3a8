import * as ImagePicker from 'expo-image-picker';
import { Platform } from 'react-native';

import { getItem, removeItem, setItem } from './deviceStore';
import type { PickResult } from './files';
import { camera } from './presentations';

const STORE = 'photoFor';
/** Whoever comes back later takes another one. */
const RECENT = 15 * 60 * 1000;

/** The photo that the system has kept, when the same one was asked for as the phone ended the app behind its camera. */
async function lostPhoto(purpose: string): Promise<PickResult | undefined> {
  const [at, ...words] = (await getItem(STORE))?.split(' ') ?? [];
  if (words.join(' ') !== purpose || Date.now() - Number(at) > RECENT) return undefined;
  const lost = await ImagePicker.getPendingResultAsync();
  return lost && 'assets' in lost && !lost.canceled ? lost : undefined;
}

/** Opens the camera. Cheap Androids end the app behind it: there the next try finds the photo. */
export async function keepingPhoto(purpose: string | undefined, take: () => Promise<PickResult>) {
  const mayLose = Platform.OS === 'android' && purpose !== undefined;
  const lost = mayLose && (await lostPhoto(purpose).catch(() => undefined));
  try {
    if (lost) return lost;
    camera.isOpen = true;
    if (mayLose) await setItem(STORE, `${Date.now()} ${purpose}`).catch(() => {});
    return await take();
  } finally {
    camera.isOpen = false;
    if (mayLose) void removeItem(STORE).catch(() => {});
  }
}

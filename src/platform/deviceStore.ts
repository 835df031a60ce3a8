/* oxlint-disable typescript/no-unsafe-class-instance-assignment -- keys come from the native module's own makers */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';

/**
 * The phone's key-value store of texts. Values are sealed (AES-GCM) with a random key that the phone's keystore
 * keeps; the keystore itself is too small for them.
 */
const SEALED = 'sealed1:';
const KEY_NAME = 'deviceStoreKey';
const KEY_TRIES = 3;

async function readOrMakeKey(): Promise<AESEncryptionKey> {
  const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };
  const kept = await SecureStore.getItemAsync(KEY_NAME, options);
  if (kept) return AESEncryptionKey.import(kept, 'base64');
  const fresh = await AESEncryptionKey.generate();
  await SecureStore.setItemAsync(KEY_NAME, await fresh.encoded('base64'), options);
  return fresh;
}

async function loadKey(): Promise<AESEncryptionKey> {
  for (let tries = 0; tries < KEY_TRIES; tries++) {
    try {
      // oxlint-disable-next-line no-await-in-loop -- a busy keystore answers the next time
      return await readOrMakeKey();
    } catch {
      // Tried again below.
    }
  }
  // A phone whose keystore is broken still works: what is written now is readable until the app ends.
  return AESEncryptionKey.generate();
}

let key: Promise<AESEncryptionKey> | undefined;
const getKey = () => (key ??= loadKey());

async function seal(value: string) {
  const sealed = await aesEncryptAsync(new TextEncoder().encode(value), await getKey());
  return SEALED + (await sealed.combined('base64'));
}

async function unseal(text: string) {
  const sealed = AESSealedData.fromCombined(text.slice(SEALED.length));
  return new TextDecoder().decode(await aesDecryptAsync(sealed, await getKey()));
}

const running = new Map<string, Promise<unknown>>();

/** Steps on one entry keep their order: sealing takes time, and a removal must not be overtaken by an older write. */
function inOrder<T>(name: string, step: () => Promise<T>): Promise<T> {
  const run = (running.get(name) ?? Promise.resolve()).then(step, step);
  const settled = () => {
    if (running.get(name) === run) running.delete(name);
  };
  running.set(name, run);
  run.then(settled, settled);
  return run;
}

export const getItem = (name: string): Promise<string | null> =>
  inOrder(name, async () => {
    const text = await AsyncStorage.getItem(name);
    if (text === null) return null;
    if (!text.startsWith(SEALED)) {
      // Written before values were sealed: it does not stay readable.
      await AsyncStorage.setItem(name, await seal(text));
      return text;
    }
    // Sealed with a key that is gone, after a reinstallation or on another phone: the same as absent.
    return unseal(text).catch(() => null);
  });

export const setItem = (name: string, value: string): Promise<void> =>
  inOrder(name, async () => AsyncStorage.setItem(name, await seal(value)));

export const removeItem = (name: string): Promise<void> => inOrder(name, () => AsyncStorage.removeItem(name));

export const getAllKeys = async (): Promise<string[]> => [...(await AsyncStorage.getAllKeys())];

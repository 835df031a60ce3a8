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

/** Nothing on a phone whose keystore does not answer. */
async function loadKey(): Promise<AESEncryptionKey | undefined> {
  for (let tries = 0; tries < KEY_TRIES; tries++) {
    try {
      // oxlint-disable-next-line no-await-in-loop -- a busy keystore answers the next time
      return await readOrMakeKey();
    } catch {
      // Tried again below.
    }
  }
  return undefined;
}

let key: Promise<AESEncryptionKey | undefined> | undefined;
const getKey = () => (key ??= loadKey());

/** What is written while there is no key. The sealed entries stay as they are: the next start may read them. */
const unsealed = new Map<string, string>();

async function seal(value: string, withKey: AESEncryptionKey) {
  const sealed = await aesEncryptAsync(new TextEncoder().encode(value), withKey);
  return SEALED + (await sealed.combined('base64'));
}

/** The nonce, 12 bytes, is 16 characters of the text. Android takes a text in parts only, never as a whole. */
const NONCE_LENGTH = 16;

async function unseal(text: string, withKey: AESEncryptionKey) {
  const combined = text.slice(SEALED.length);
  const sealed = AESSealedData.fromParts(combined.slice(0, NONCE_LENGTH), combined.slice(NONCE_LENGTH));
  const bytes = await aesDecryptAsync(sealed, withKey);
  // Older Androids answer as many bytes as they were given, with zeros at the end.
  return new TextDecoder().decode(bytes.subarray(0, sealed.combinedSize - sealed.ivSize - sealed.tagSize));
}

/** Whether the phone's cipher works: an entry that it refuses then was sealed with a key that is gone for good. */
const cipherWorks = async (withKey: AESEncryptionKey) =>
  (await unseal(await seal(KEY_NAME, withKey), withKey)) === KEY_NAME;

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

/** Null for an entry that is absent, or lost with its key. Throws when it may be read another time. */
export const getItem = (name: string): Promise<string | null> =>
  inOrder(name, async () => {
    const withKey = await getKey();
    const text = unsealed.get(name) ?? (await AsyncStorage.getItem(name));
    if (text === null) return null;
    if (!text.startsWith(SEALED)) {
      // Written before values were sealed: it does not stay readable.
      if (withKey) await AsyncStorage.setItem(name, await seal(text, withKey));
      return text;
    }
    if (!withKey) throw new Error('The keystore does not answer');
    try {
      return await unseal(text, withKey);
    } catch (error) {
      // After a reinstallation, or on another phone.
      if (await cipherWorks(withKey)) return null;
      throw error;
    }
  });

export const setItem = (name: string, value: string): Promise<void> =>
  inOrder(name, async () => {
    const withKey = await getKey();
    if (withKey) await AsyncStorage.setItem(name, await seal(value, withKey));
    else unsealed.set(name, value);
  });

export const removeItem = (name: string): Promise<void> =>
  inOrder(name, async () => {
    unsealed.delete(name);
    await AsyncStorage.removeItem(name);
  });

export const getAllKeys = async (): Promise<string[]> => [
  ...new Set([...unsealed.keys(), ...(await AsyncStorage.getAllKeys())]),
];

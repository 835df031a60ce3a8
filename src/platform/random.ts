import { getRandomValues, randomUUID } from 'expo-crypto';

/** Bytes from the phone's secure source. */
export const randomBytes = (count: number): Uint8Array => getRandomValues(new Uint8Array(count));

/** A random identifier (UUID version 4, lower case). */
export const randomId = (): string => randomUUID().toLowerCase();

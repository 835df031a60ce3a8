import { randomBytes } from '@/platform/random';
import { ignoreFontScale } from '@/screens/shell/textDefaults';
import { keepIndianTime } from '@/utils/india';

// Libraries that ask the global source for random numbers get the phone's secure one.
if (typeof globalThis.crypto?.getRandomValues !== 'function') {
  const getRandomValues = <T extends ArrayBufferView>(array: T): T => {
    new Uint8Array(array.buffer, array.byteOffset, array.byteLength).set(randomBytes(array.byteLength));
    return array;
  };
  Object.defineProperty(globalThis, 'crypto', {
    value: Object.assign(Object.create(globalThis.crypto ?? null) as object, { getRandomValues }),
    configurable: true,
  });
}

// Errors stay: they are what the log of a user's phone is read for.
if (!__DEV__) {
  const silent = () => {};
  Object.assign(console, { log: silent, warn: silent, info: silent, debug: silent });
}

keepIndianTime();
ignoreFontScale();

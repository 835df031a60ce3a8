import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { types } from 'node:util';

/**
 * Android's cipher, played by Node's. It takes and gives what expo-crypto's AesCryptoModule.kt and SealedData.kt do:
 * nonce, text and tag in this order, `fromCombined` from bytes alone, keys of 16, 24 or 32 bytes.
 */
const NONCE = 12;
const TAG = 16;

const bytesOf = (given: unknown): Buffer => {
  if (types.isUint8Array(given)) return Buffer.from(given);
  if (typeof given === 'string') return Buffer.from(given, 'base64');
  throw new TypeError(`Cannot cast '${String(given)}' to 'Either<ByteArray, String>'`);
};

const encoded = (bytes: Buffer, encoding: unknown) => {
  if (encoding !== 'base64' && encoding !== 'hex') throw new TypeError('the encoding is missing');
  return bytes.toString(encoding);
};

export class EncryptionKey {
  constructor(readonly secret: Buffer) {
    if (![16, 24, 32].includes(secret.length)) throw new TypeError(`a key of ${secret.length} bytes`);
  }
  static generate = async (size = 256) => new EncryptionKey(randomBytes(size / 8));
  static import = async (given: unknown, encoding?: unknown) => {
    if (typeof given === 'string' && !encoding) throw new TypeError("'encoding' argument must be provided");
    return new EncryptionKey(bytesOf(given));
  };
  encoded = async (encoding: unknown) => encoded(this.secret, encoding);
}

export class SealedData {
  constructor(readonly content: Buffer) {
    if (content.length < NONCE + TAG) throw new TypeError('Invalid SealedData config');
  }
  static fromCombined = (given: unknown) => {
    if (!types.isUint8Array(given)) throw new TypeError('Cannot convert the value to ByteArray');
    return new SealedData(Buffer.from(given));
  };
  static fromParts = (nonce: unknown, textAndTag: unknown) =>
    new SealedData(Buffer.concat([bytesOf(nonce), bytesOf(textAndTag)]));
  combined = async (format?: unknown) =>
    format === 'base64' ? encoded(this.content, format) : new Uint8Array(this.content);
  get combinedSize() {
    return this.content.length;
  }
  readonly ivSize = NONCE;
  readonly tagSize = TAG;
}

export async function encryptAsync(plain: unknown, key: EncryptionKey) {
  const nonce = randomBytes(NONCE);
  const cipher = createCipheriv(`aes-${key.secret.length * 8}-gcm` as 'aes-256-gcm', key.secret, nonce);
  const text = [cipher.update(bytesOf(plain)), cipher.final()];
  return new SealedData(Buffer.concat([nonce, ...text, cipher.getAuthTag()]));
}

export async function decryptAsync({ content }: SealedData, key: EncryptionKey) {
  const cipher = createDecipheriv(
    `aes-${key.secret.length * 8}-gcm` as 'aes-256-gcm',
    key.secret,
    content.subarray(0, NONCE),
  );
  cipher.setAuthTag(content.subarray(-TAG));
  const text = [cipher.update(content.subarray(NONCE, -TAG)), cipher.final()];
  // The cipher of Android 9 and older asks for room for the tag too, and the module gives back all of it.
  return new Uint8Array(Buffer.concat([...text, Buffer.alloc(TAG)]));
}

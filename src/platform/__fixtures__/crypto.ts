import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';

/** The phone's cipher, played by Node's: the nonce and the tag stand before the text. */
class Bytes {
  constructor(readonly bytes: Buffer) {}
  encoded = async () => this.bytes.toString('base64');
  combined = this.encoded;
}

const read = (text: string) => new Bytes(Buffer.from(text, 'base64'));

export const AESEncryptionKey = {
  generate: async () => new Bytes(randomBytes(32)),
  import: async (text: string) => read(text),
};

export const AESSealedData = { fromCombined: read };

export async function aesEncryptAsync(plain: Uint8Array, key: Bytes) {
  const nonce = randomBytes(12);
  const cipher = createCipheriv('aes-256-gcm', key.bytes, nonce);
  const text = Buffer.concat([cipher.update(plain), cipher.final()]);
  return new Bytes(Buffer.concat([nonce, cipher.getAuthTag(), text]));
}

export async function aesDecryptAsync({ bytes }: Bytes, key: Bytes) {
  const cipher = createDecipheriv('aes-256-gcm', key.bytes, bytes.subarray(0, 12));
  cipher.setAuthTag(bytes.subarray(12, 28));
  return Buffer.concat([cipher.update(bytes.subarray(28)), cipher.final()]);
}

import fs from 'node:fs';
import path from 'node:path';

/** Mono frames of 417 bytes that hold nothing: 26 ms of silence each. */
export function silentMp3(seconds: number): Buffer {
  const frame = Buffer.alloc(417);
  frame.set([0xff, 0xfb, 0x90, 0xc4]);
  return Buffer.concat(Array.from({ length: Math.ceil(seconds * 38.28) }, () => frame));
}

let video: Buffer | undefined;

/** Four seconds of a ball that jumps. */
export function videoFile(): Buffer {
  video ??= fs.readFileSync(path.join(__dirname, '..', 'samples', 'sample.mp4'));
  return video;
}

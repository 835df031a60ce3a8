import fs from 'node:fs';
import path from 'node:path';

/** Mono frames of 417 bytes that hold nothing: 26 ms of silence each. */
export function silentMp3(seconds: number): Buffer {
  const frame = Buffer.alloc(417);
  frame.set([0xff, 0xfb, 0x90, 0xc4]);
  return Buffer.concat(Array.from({ length: Math.ceil(seconds * 38.28) }, () => frame));
}

const films = new Map<string, Buffer>();

/** The film for a path of the store: "adverts/3.mp4" is the fourth advertisement, any other one a short lesson. */
export function videoFile(name: string): Buffer {
  const [, advert] = /(?:^|\/)adverts\/(\d)\.mp4$/i.exec(name) ?? [];
  const file = advert ? `advert-${advert}.mp4` : 'lesson.mp4';
  const film = films.get(file) ?? fs.readFileSync(path.join(__dirname, '..', 'samples', file));
  films.set(file, film);
  return film;
}

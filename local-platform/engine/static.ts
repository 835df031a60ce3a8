import fs from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';

import { cleanPath } from './files';
import { Reply } from './web';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
  '.mp3': 'audio/mpeg',
};
const packed = new Set(['.html', '.js', '.css', '.json', '.map', '.svg', '.ttf']);

/** Serves the exported web build; every address that is no file is a screen of the app, so it gets the start page. */
export class StaticSite {
  #files = new Map<string, { time: number; body: Buffer; zipped?: Buffer }>();

  constructor(readonly folder: string) {}

  open(address: string, acceptsGzip: boolean): Reply {
    const name = cleanPath(address) ?? 'index.html';
    const file = this.#read(name) ? name : 'index.html';
    // A missing script must not be answered with a page.
    if (file !== name && /^(_expo|assets)\//.test(name)) return new Reply(404);
    const found = this.#read(file);
    if (!found) return new Reply(404, 'The web build has no index.html');
    const zip = acceptsGzip && found.zipped;
    return new Reply(200, zip || found.body, {
      'content-type': types[path.extname(file)] ?? 'application/octet-stream',
      'cache-control': file.startsWith('_expo/static/') ? 'public, max-age=31536000, immutable' : 'no-cache',
      ...(zip ? { 'content-encoding': 'gzip', vary: 'accept-encoding' } : {}),
    });
  }

  #read(name: string) {
    const full = path.join(this.folder, name);
    const stat = fs.statSync(full, { throwIfNoEntry: false });
    if (!stat?.isFile()) return undefined;
    const known = this.#files.get(name);
    if (known?.time === stat.mtimeMs) return known;
    const body = fs.readFileSync(full);
    const file = {
      time: stat.mtimeMs,
      body,
      zipped: packed.has(path.extname(name)) ? gzipSync(body) : undefined,
    };
    this.#files.set(name, file);
    return file;
  }
}

import fs from 'node:fs';
import path from 'node:path';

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

/** A file of the exported web build. Every address that is none is a screen of the app, so it gets the start page. */
export function openSite(folder: string, address: string): Reply {
  const name = cleanPath(address) ?? '';
  const isFile = fs.statSync(path.join(folder, name), { throwIfNoEntry: false })?.isFile();
  // A missing script must not be answered with a page.
  if (!isFile && /^(_expo|assets)\//.test(name)) return new Reply(404);
  const file = isFile ? name : 'index.html';
  return new Reply(200, fs.readFileSync(path.join(folder, file)), {
    'content-type': types[path.extname(file)] ?? 'application/octet-stream',
    'cache-control': file.startsWith('_expo/static/') ? 'public, max-age=31536000, immutable' : 'no-cache',
  });
}

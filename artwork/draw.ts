import { createHash } from 'node:crypto';
import { readdirSync, statSync } from 'node:fs';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { compose } from './compose';
import { planPlots } from './estates';
import { findFilm } from './films';
import { look } from './names';
import type { Sex } from './people';
import { asFullPng, asWebp } from './render';

export type Drawn = { body: Buffer; type: string };

/** A change of the generator starts a new cache. */
const edition = () => {
  const hash = createHash('sha256');
  for (const name of readdirSync(__dirname).filter((file) => file.endsWith('.ts'))) {
    const { size, mtimeMs } = statSync(path.join(__dirname, name));
    hash.update(`${name} ${size} ${mtimeMs}\n`);
  }
  return hash.digest('hex').slice(0, 12);
};
let folder: Promise<string> | undefined;
const cacheFolder = () => {
  folder ??= (async () => {
    const own = path.join(tmpdir(), `artwork-${process.getuid?.() ?? 'own'}`, edition());
    await mkdir(own, { recursive: true, mode: 0o700 });
    return own;
  })();
  return folder;
};

const make = async (name: string, sex?: Sex): Promise<Drawn> => {
  if (/\.json$/i.test(name)) return { body: Buffer.from(findFilm(name)), type: 'application/json' };
  const spec = { ...look(name), sex };
  const drawing = compose(spec);
  // Reports embed their paper, and not every maker of documents reads WebP.
  if (/letterhead/i.test(name)) return { body: await asFullPng(drawing, 2), type: 'image/png' };
  const scale = spec.width > 1000 ? 1 : spec.width > 200 ? 2 : 3;
  return { body: await asWebp(drawing, scale), type: 'image/webp' };
};

/** The system may clear its temporary folder at any time; then the picture is drawn again when it is next wanted. */
const keep = async (file: string, { type, body }: Drawn) => {
  const draft = `${file}.${process.pid}`;
  try {
    await writeFile(draft, Buffer.concat([Buffer.from(`${type}\n`), body]));
    await rename(draft, file);
  } catch {
    folder = undefined;
  }
};

const running = new Map<string, Promise<Drawn>>();
const kept = async (name: string, sex?: Sex): Promise<Drawn> => {
  // The name itself never becomes part of a path.
  const key = createHash('sha256')
    .update(`${sex ?? ''}\n${name}`)
    .digest('hex');
  const file = path.join(await cacheFolder(), key);
  try {
    const whole = await readFile(file);
    const end = whole.indexOf('\n');
    return { type: whole.toString('latin1', 0, end), body: whole.subarray(end + 1) };
  } catch {
    const drawn = await make(name, sex);
    await keep(file, drawn);
    return drawn;
  }
};

const LONGEST = 400;
/** Documents are no pictures, and a missing one must stay missing. */
const DOCUMENT = /\.(pdf|xlsx?|docx?|csv|zip|mp[34])$|\/(pdf|policycopy|contentfile)$|^(chat|lead)\//i;

/**
 * The picture or animation that a path of the object store shows, always the same for the same path. Names that nobody
 * planned get one too; documents get nothing.
 */
export const draw = async (name: string, sex?: Sex): Promise<Drawn | undefined> => {
  const clean = name.normalize('NFC').replace(/\?.*$/s, '').replace(/^\/+/, '').trim();
  if (!clean || clean.length > LONGEST || DOCUMENT.test(clean)) return undefined;
  if (/[\p{Cc}\\]|(^|\/)\.\.?(\/|$)/u.test(clean)) return undefined;
  const key = `${sex ?? ''}\n${clean}`;
  const drawing = running.get(key) ?? kept(clean, sex).finally(() => running.delete(key));
  running.set(key, drawing);
  return drawing;
};

/** The plots on the layout picture at that path, in its pixels (1200 by 900). */
export const plotsOf = (name: string) => planPlots(look(name).number);

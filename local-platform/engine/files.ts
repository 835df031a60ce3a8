import { randomBytes } from 'node:crypto';
import path from 'node:path';

import { writePdf, type PdfBlock, type PdfOptions } from './pdf';
import { silentMp3, videoFile } from './samples';
import { sheetType } from './sheets';
import { Reply } from './web';

export interface StoredFile {
  body: Buffer;
  type: string;
}

type Sex = 'man' | 'woman';

const types: Record<string, string> = {
  pdf: 'application/pdf',
  mp4: 'video/mp4',
  mp3: 'audio/mpeg',
  wav: 'audio/wav',
  m4a: 'audio/mp4',
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  gif: 'image/gif',
  webp: 'image/webp',
  svg: 'image/svg+xml',
  json: 'application/json',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xls: 'application/vnd.ms-excel',
  xlsx: sheetType,
};

/** A name that nobody can guess, for the address of a file or a page. */
export const secretName = () => randomBytes(24).toString('hex');

/** One plain path below the store's root, or nothing for anything cleverer. */
export function cleanPath(text: string): string | undefined {
  const parts = text.split('/').filter(Boolean);
  const odd = parts.some((part) => part === '.' || part === '..' || /[\0\\]/.test(part));
  return parts.length && !odd ? parts.join('/') : undefined;
}

/** The object store: uploads and generated files in memory, pictures drawn by name. */
export class FileShelf {
  #public = new Map<string, StoredFile>();
  #private = new Map<string, StoredFile>();
  #links = new Map<string, { file: StoredFile; until: number }>();

  /** Where the platform is served, with a "/" at its end; set once it listens. */
  origin = '';

  /** `sexOf` says how to draw the portrait of a user who has sent none. The files are those of another shelf, at first. */
  constructor(
    readonly sexOf: (userId: string) => Sex | undefined,
    other?: FileShelf,
  ) {
    if (!other) return;
    this.#public = new Map(other.#public);
    this.#private = new Map(other.#private);
  }

  /** Serves a file below "/store/". */
  put(name: string, file: StoredFile): void {
    const clean = cleanPath(name);
    if (clean) this.#public.set(clean, { body: file.body, type: file.type || this.typeOf(clean) });
  }

  remove(name: string): void {
    this.#public.delete(cleanPath(name) ?? '');
  }

  has(name: string): boolean {
    return this.#public.has(cleanPath(name) ?? '');
  }

  /** Whether it serves this very file. */
  holds(name: string, { body }: Pick<StoredFile, 'body'>): boolean {
    return this.#public.get(cleanPath(name) ?? '')?.body.equals(body) ?? false;
  }

  /** Keeps a file that only `linkTo` gives out. */
  keep(name: string, file: StoredFile): void {
    this.#private.set(name, file);
  }

  kept(name: string): StoredFile | undefined {
    return this.#private.get(name);
  }

  /**
   * An address below the platform's root that nobody can guess and that ends after some minutes. `name` is what it
   * ends in: an ending (".pdf") or a name to read ("Capital Gains 2025.pdf").
   */
  linkTo(file: StoredFile, name = '', minutes = 5): string {
    const now = Date.now();
    for (const [old, { until }] of this.#links) if (until <= now) this.#links.delete(old);
    const ending = name.replaceAll(/[^\w.-]+/g, '_');
    const place = secretName() + (/^[^.]/.test(ending) ? `/${ending}` : ending);
    this.#links.set(place, { file, until: now + minutes * 60_000 });
    return `link/${place}`;
  }

  /** The whole address of a path such as "link/…" or "store/…", for answers that apps open as they are. */
  addressOf(place: string): string {
    return this.origin + place;
  }

  /** A real PDF of paragraphs, headings, facts and tables. */
  pdf(title: string, blocks: PdfBlock[] = [], options?: PdfOptions): StoredFile {
    return { body: writePdf(title, blocks, options), type: 'application/pdf' };
  }

  typeOf(name: string): string {
    return types[path.extname(name).slice(1).toLowerCase()] ?? 'application/octet-stream';
  }

  followLink(name: string, range?: string): Reply {
    const link = this.#links.get(name);
    return link && link.until > Date.now() ? serve(link.file, range) : missing();
  }

  async open(address: string, range?: string): Promise<Reply> {
    const name = cleanPath(address);
    if (!name) return missing();
    const uploaded = this.#public.get(name);
    if (uploaded) return serve(uploaded, range);
    const file = this.#sample(name) ?? (await this.#drawn(name));
    return file ? serve(file, range, 'public, max-age=3600') : missing();
  }

  #sample(name: string): StoredFile | undefined {
    const extension = path.extname(name).toLowerCase();
    const title = path.basename(name, extension).replaceAll(/[_-]+/g, ' ');
    if (extension === '.pdf') return this.pdf(title, ['A sample document of the local platform.']);
    if (extension === '.mp3') return { body: silentMp3(4), type: 'audio/mpeg' };
    if (extension === '.mp4') return { body: videoFile(name), type: 'video/mp4' };
    return undefined;
  }

  #drawn(name: string): Promise<StoredFile | undefined> {
    // Loaded with the first picture: the platform itself starts without the drawing libraries.
    const { draw } = require('../../artwork/draw') as typeof import('../../artwork/draw');
    const person = /^profile\/([^/]+)\//.exec(name)?.[1];
    return draw(name, person === undefined ? undefined : this.sexOf(person));
  }
}

/** The store's own way to say that it has no such file. */
const missing = () =>
  new Reply(404, `<?xml version="1.0" encoding="UTF-8"?><Error><Code>NoSuchKey</Code></Error>`, {
    'content-type': 'application/xml',
  });

/** What a browser shows without running anything of it. HTML, SVG and all the rest are downloads. */
const harmless = /^(image\/(png|jpeg|gif|webp)|(audio|video)\/[\w.-]+|application\/(pdf|json)|text\/plain)$/;
const asDownload = { 'content-disposition': 'attachment', 'content-security-policy': 'sandbox' };

function serve({ body, type }: StoredFile, range?: string, caching = 'no-cache'): Reply {
  const headers = {
    'content-type': type,
    'x-content-type-options': 'nosniff',
    'accept-ranges': 'bytes',
    'cache-control': caching,
    ...(harmless.test(type) ? {} : asDownload),
  };
  const [, first = '', last = ''] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? [];
  if (!first && !last) return new Reply(200, body, headers);
  const start = first ? Number(first) : Math.max(body.length - Number(last), 0);
  const end = first && last ? Math.min(Number(last), body.length - 1) : body.length - 1;
  if (start > end) return new Reply(416, '', { ...headers, 'content-range': `bytes */${body.length}` });
  return new Reply(206, body.subarray(start, end + 1), {
    ...headers,
    'content-range': `bytes ${start}-${end}/${body.length}`,
  });
}

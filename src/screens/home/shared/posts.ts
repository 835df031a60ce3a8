import { buildConfig } from '@/settings';
import { assertSafeAddress } from '@/utils/safeAddress';

export type Post = { id: number; title: string; link: string; picture?: string };

const names: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: ' ',
  hellip: '…',
  ndash: '–',
  mdash: '—',
  lsquo: '‘',
  rsquo: '’',
  ldquo: '“',
  rdquo: '”',
};

const decode = (reference: string, name: string) => {
  if (!name.startsWith('#')) return names[name] ?? reference;
  const code = /^#x/i.test(name) ? Number.parseInt(name.slice(2), 16) : Number(name.slice(1));
  return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : reference;
};

/** Titles come as HTML: this is what a reader would see of them. */
export const withoutMarkup = (html: string): string =>
  html
    .replace(/<[^>]*>/g, '')
    .replace(/&(#x[\da-f]+|#\d+|\w+);/gi, decode)
    .replace(/\s+/g, ' ')
    .trim();

const longest = 30;

/** A title in at most two lines, cut between words. */
export function titleLines(title: string): string[] {
  const lines: string[] = [];
  let line = '';
  for (const word of title.split(' ')) {
    if (line.length + word.length <= longest) {
      line += line ? ` ${word}` : word;
    } else {
      if (line) lines.push(line);
      line = word;
    }
  }
  if (line.trim()) lines.push(line);
  const [first = '', second = ''] = lines;
  return lines.length > 2 ? [first, `${second.trim()}...`] : lines;
}

type Answered = {
  id?: unknown;
  title?: { rendered?: unknown };
  link?: unknown;
  _embedded?: {
    'wp:featuredmedia'?: {
      media_details?: { sizes?: { 'post-thumbnail'?: { source_url?: unknown } } };
    }[];
  };
};

/** Posts as the blog answers them; what is no post is left out. */
export const readPosts = (body: readonly (Answered | null)[]): Post[] =>
  body.flatMap((post) => {
    const { id, link, title, _embedded: embedded } = post ?? {};
    const html = title?.rendered;
    if (typeof id !== 'number' || typeof html !== 'string' || typeof link !== 'string') return [];
    const media = embedded?.['wp:featuredmedia']?.[0];
    const picture = media?.media_details?.sizes?.['post-thumbnail']?.source_url;
    return [
      {
        id,
        title: withoutMarkup(html),
        link,
        picture: typeof picture === 'string' ? picture : undefined,
      },
    ];
  });

/** One page of the blog's listing, and how many there are. */
export async function fetchPosts(page: number): Promise<{ posts: Post[]; pages: number }> {
  const address = `${buildConfig.blogUrl}wp-json/wp/v2/posts?_fields=id,title,_links,link&_embed&page=${page}`;
  assertSafeAddress(address);
  const response = await fetch(address);
  const pages = Number.parseInt(response.headers.get('x-wp-totalpages') ?? '', 10);
  const body: unknown = await response.json();
  if (!Array.isArray(body)) throw new Error('The blog answered no list');
  return { posts: readPosts(body as Answered[]), pages };
}

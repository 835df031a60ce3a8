import { BRAND } from './brand';
import { look } from './names';
import { brochure, poster, slide, text } from './prints';
import { paint } from './render';
import { box, dot, group, page, resetIds } from './svg';

export type Sender = { name: string; mobile: string; registration: string };

export const FOOT = 62;
const TAMIL = /<text[^>]*>[^<]*\p{Script=Tamil}[^<]*<\/text>/gu;
/** What people entered, fit to stand in a drawing. */
export const plain = (words: string) =>
  words.replace(/[&<>\p{Cc}]/gu, (sign) => (sign === '&' ? '&amp;' : ' '));

/** Who sends the picture, and how to reach them. */
export function foot(top: number, width: number, { name, mobile, registration }: Sender) {
  const initials = name
    .split(/\s+/)
    .map((word) => word.charAt(0))
    .join('')
    .slice(0, 2);
  const [middle, pill] = [top + FOOT / 2, width - 128];
  const size = Math.min(15, (pill - 70) / (name.length * 0.6 || 1));
  return (
    box(0, top, width, FOOT, 0, BRAND.navy) +
    dot(34, middle, 19, '#fff') +
    text(34, middle + 5, plain(initials), { size: 14, colour: BRAND.navy, weight: 700, anchor: 'middle' }) +
    text(62, middle - 1, plain(name), { size, colour: '#fff' }) +
    text(62, middle + 14, plain(registration), { size: 9, colour: '#CFE6F5', weight: 500 }) +
    box(pill, middle - 15, 116, 30, 15, BRAND.lime) +
    text(pill + 58, middle + 4, plain(`Call ${mobile}`), { size: 11.5, colour: '#081f45', anchor: 'middle' })
  );
}

const SHEETS = {
  poster: [356, 396, poster],
  slide: [480, 300, slide],
  brochure: [420, 594, brochure],
} as const;

/** Our painter lets Tamil syllables overlap; the library that packs the picture sets them properly. */
export async function paintWords(drawing: string, width: number, height: number, scale: number) {
  const tamil = drawing.match(TAMIL)?.join('');
  const pixels = await paint(drawing.replace(TAMIL, ''), scale);
  if (!tamil) return pixels;
  const words = page(width * scale, height * scale, group(`scale(${scale})`, tamil));
  return pixels.composite([{ input: Buffer.from(words), top: 0, left: 0 }]);
}

type Wishes = { language?: string; sender?: Sender };

/** The motif of the thumbnail at a path, large enough to be sent on; with a sender, signed by them. */
export async function print(kind: keyof typeof SHEETS, thumbnail: string, { language, sender }: Wishes) {
  const [width, height, draw] = SHEETS[kind];
  resetIds();
  const drawing = draw({ ...look(thumbnail), width, height }, language);
  const whole = sender
    ? page(width, height + FOOT, drawing + foot(height, width, sender))
    : page(width, height, drawing);
  const pixels = await paintWords(whole, width, height + (sender ? FOOT : 0), kind === 'poster' ? 3 : 2);
  return kind === 'poster'
    ? { body: await pixels.jpeg({ quality: 90 }).toBuffer(), type: 'image/jpeg' }
    : { body: await pixels.png().toBuffer(), type: 'image/png' };
}

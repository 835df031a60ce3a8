import { readFile, rename, writeFile } from 'node:fs/promises';
import path from 'node:path';

import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';

import { isTone, recolour, type Tone } from './colour';

const EMOJI = 'fluent-emoji';
const COLOR = 'fluent-color';

type Source = readonly [set: string, icon: string, tone?: Tone];

/** Our short names for icons of the open sets; the tone is what their reds become. */
const SOURCES: Record<string, Source> = {
  house: [EMOJI, 'house', 'blue'],
  home: [EMOJI, 'house-with-garden', 'blue'],
  office: [EMOJI, 'office-building'],
  bank: [EMOJI, 'classical-building'],
  car: [EMOJI, 'automobile', 'blue'],
  suv: [EMOJI, 'sport-utility-vehicle'],
  bike: [EMOJI, 'motorcycle', 'blue'],
  truck: [EMOJI, 'delivery-truck', 'blue'],
  lorry: [EMOJI, 'articulated-lorry'],
  plane: [EMOJI, 'airplane'],
  luggage: [EMOJI, 'luggage'],
  beach: [EMOJI, 'beach-with-umbrella'],
  umbrella: [EMOJI, 'umbrella'],
  lock: [EMOJI, 'locked'],
  key: [EMOJI, 'key'],
  bell: [EMOJI, 'bell'],
  trophy: [EMOJI, 'trophy'],
  medal: [EMOJI, 'sports-medal'],
  gift: [EMOJI, 'wrapped-gift', 'blue'],
  party: [EMOJI, 'party-popper'],
  star: [EMOJI, 'star'],
  rocket: [EMOJI, 'rocket', 'blue'],
  target: [EMOJI, 'bullseye', 'coral'],
  bulb: [EMOJI, 'light-bulb'],
  lens: [EMOJI, 'magnifying-glass-tilted-left'],
  cap: [EMOJI, 'graduation-cap'],
  books: [EMOJI, 'books', 'coral'],
  case: [EMOJI, 'briefcase'],
  stethoscope: [EMOJI, 'stethoscope'],
  hospital: [EMOJI, 'hospital', 'coral'],
  heart: [EMOJI, 'red-heart'],
  ring: [EMOJI, 'ring'],
  plant: [EMOJI, 'potted-plant'],
  gem: [EMOJI, 'gem-stone'],
  hourglass: [EMOJI, 'hourglass-done'],
  dog: [EMOJI, 'dog-face'],
  tractor: [EMOJI, 'tractor'],
  bags: [EMOJI, 'shopping-bags'],
  fuel: [EMOJI, 'fuel-pump', 'blue'],
  warning: [EMOJI, 'warning'],
  scale: [EMOJI, 'balance-scale'],
  factory: [EMOJI, 'factory', 'coral'],
  tree: [EMOJI, 'evergreen-tree'],
  sun: [EMOJI, 'sun'],
  cloud: [EMOJI, 'cloud'],
  tools: [EMOJI, 'hammer-and-wrench'],
  handshake: [EMOJI, 'handshake'],
  laptop: [EMOJI, 'laptop'],
  calendar: [EMOJI, 'calendar'],
  clipboard: [EMOJI, 'clipboard'],
  receipt: [EMOJI, 'receipt'],
  piggy: [COLOR, 'savings-32'],
  chat: [COLOR, 'chat-48'],
  mail: [COLOR, 'mail-48'],
  headset: [COLOR, 'headset-48'],
  video: [COLOR, 'video-48'],
  people: [COLOR, 'people-community-48'],
  pie: [COLOR, 'data-pie-32'],
  trend: [COLOR, 'data-trending-48'],
  edit: [COLOR, 'edit-32'],
  idcard: [COLOR, 'contact-card-48'],
  megaphone: [COLOR, 'megaphone-loud-32'],
  cloudoff: [COLOR, 'cloud-dismiss-48'],
  share: [COLOR, 'share-android-32'],
  hand: [EMOJI, 'thumbs-up-medium-light'],
  phonecall: [EMOJI, 'telephone-receiver', 'green'],
  box: [EMOJI, 'package'],
  moneybag: [EMOJI, 'money-bag'],
  fire: [EMOJI, 'fire'],
  zap: [EMOJI, 'high-voltage'],
  bus: [EMOJI, 'bus', 'blue'],
  van: [EMOJI, 'minibus', 'blue'],
  auto: [EMOJI, 'auto-rickshaw'],
  pickup: [EMOJI, 'pickup-truck', 'blue'],
  taxi: [EMOJI, 'oncoming-automobile', 'blue'],
  memo: [EMOJI, 'memo'],
  folder: [EMOJI, 'file-folder'],
  clapper: [EMOJI, 'clapper-board'],
  city: [EMOJI, 'cityscape'],
  oak: [EMOJI, 'deciduous-tree'],
  houses: [EMOJI, 'houses', 'blue'],
  balloon: [EMOJI, 'balloon'],
  lamp: [EMOJI, 'diya-lamp'],
  news: [EMOJI, 'newspaper'],
  openbook: [EMOJI, 'open-book'],
  shine: [EMOJI, 'glowing-star'],
  rosette: [EMOJI, 'rosette'],
  ticket: [EMOJI, 'admission-tickets'],
  cake: [EMOJI, 'birthday-cake'],
  question: [COLOR, 'question-circle-48'],
  lineup: [COLOR, 'data-line-32'],
  search: [COLOR, 'search-sparkle-48'],
  globeshield: [COLOR, 'globe-shield-48'],
};

export const isSetIcon = (name: string) => Object.hasOwn(SOURCES, name);

/** The money bag carries a dollar sign, which `bag` replaces by a rupee. */
const DOLLAR = /<path [^>]*d="M1(6\.8 14\.258|7 14\.156)[^>]*>/g;

/**
 * An icon of the sets in a 100 by 100 box. What stands in the drawing is only its name: `fillIcons` sets the picture
 * in at the size that is needed.
 */
export const setIcon = (name: string, tone?: string) =>
  `<image width="100" height="100" href="icon:${name}${tone ? `-${tone}` : ''}"/>`;

/** How large the kept pictures are: three times the largest place an icon takes in a scene. */
const KEPT = 480;
const FOLDER = path.join(__dirname, 'icons');

type IconSet = {
  width?: number;
  icons: Record<string, { body: string; width?: number } | undefined>;
};

const openSets = new Map<string, Promise<IconSet>>();
const openSet = (name: string) => {
  const set =
    openSets.get(name) ??
    readFile(require.resolve(`@iconify-json/${name}/icons.json`), 'utf8').then(
      (text) => JSON.parse(text) as IconSet,
    );
  openSets.set(name, set);
  return set;
};

/**
 * The sets are 100 MB of text and each icon holds a dozen slow filters, so each is drawn once and kept as a picture in
 * `icons/`. Drawn alone, too: on some icons at some places the renderer ends the whole process.
 */
const drawFromSet = async (key: string, file: string) => {
  const [name = '', tone] = key.split('-');
  const source = SOURCES[name];
  if (!source) throw new Error(`no icon ${name}`);
  const [setName, iconName, ownTone] = source;
  const set = await openSet(setName);
  const found = set.icons[iconName];
  if (!found) throw new Error(`no ${iconName} in ${setName}`);
  const size = found.width ?? set.width ?? 16;
  const body = recolour(found.body.replace(DOLLAR, ''), tone && isTone(tone) ? tone : ownTone)
    // The sets harden the edge of their inner shadows, which leaves steps along every curve.
    .replace(/0 0 0 127 0/g, '0 0 0 1 0');
  const drawn = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${KEPT * 2}" height="${KEPT * 2}" viewBox="0 0 ${size} ${size}">${body}</svg>`,
  ).render();
  const raw = { width: drawn.width, height: drawn.height, channels: 4, premultiplied: true } as const;
  const picture = await sharp(drawn.pixels, { raw }).resize(KEPT).webp({ quality: 92, effort: 6 }).toBuffer();
  const draft = `${file}.${process.pid}`;
  await writeFile(draft, picture);
  await rename(draft, file);
  return picture;
};

const kept = new Map<string, Promise<Buffer>>();
const load = (key: string) => {
  const known = kept.get(key);
  if (known) return known;
  const file = path.join(FOLDER, `${key}.webp`);
  const picture = readFile(file).catch(() => drawFromSet(key, file));
  kept.set(key, picture);
  return picture;
};

const sized = new Map<string, Promise<string>>();
const asLink = (key: string, pixels: number) => {
  const id = `${key}@${pixels}`;
  const known = sized.get(id);
  if (known) return known;
  const link = load(key)
    .then((picture) => sharp(picture).resize(pixels).png({ compressionLevel: 1 }).toBuffer())
    .then((png) => `data:image/png;base64,${png.toString('base64')}`);
  sized.set(id, link);
  return link;
};

const TAG = /<g transform="([^"]*)"[^>]*>|<g[ >]|<\/g>|href="icon:([\w-]+)"/g;

/** Sets the icons of a drawing in, each as large as it will stand there: shrinking a large one would fray its edges. */
export const fillIcons = async (drawing: string, scale: number) => {
  const scales = [scale];
  const found: { key: string; pixels: number }[] = [];
  for (const [tag, transform, key] of drawing.matchAll(TAG)) {
    const current = scales.at(-1) ?? scale;
    if (key) found.push({ key, pixels: Math.max(8, Math.min(KEPT, Math.ceil((current * 100) / 4) * 4)) });
    else if (tag === '</g>') scales.pop();
    else {
      const factor = /scale\((-?[\d.]+)/.exec(transform ?? '')?.[1];
      scales.push(current * Math.abs(Number(factor ?? 1)));
    }
  }
  const links = await Promise.all(found.map(({ key, pixels }) => asLink(key, pixels)));
  let next = 0;
  return drawing.replace(/href="icon:[\w-]+"/g, () => `href="${links[next++]}"`);
};

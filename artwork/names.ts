import { isTint, TINT, type Tint } from './colour';
import { isKind, SIZE, type Spec } from './compose';
import { pick, seed } from './svg';
import { SHELVES, TABLE } from './table';

/** What a name shows that nobody planned. */
const UNPLANNED = 'icon box';
const SCREENS = 'static/mobileimages/screens/';

/** Reads an entry of the table. */
export const parse = (entry: string, label: string): Spec => {
  const [head = '', ...words] = entry.trim().split(/\s+/);
  const [kind = '', size] = head.split(':');
  if (!isKind(kind)) throw new Error(`"${entry}": no kind "${kind}"`);
  const [width = SIZE[kind][0], height = SIZE[kind][1]] = size?.split('x').map(Number) ?? [];
  const number = seed(label);
  const tints = Object.keys(TINT).filter(isTint);
  const tint: Tint = words.find(isTint) ?? pick(tints, number);
  const objects = words.filter((word) => word !== 'deep' && word !== 'left' && !isTint(word));
  return {
    kind,
    width,
    height,
    tint,
    deep: words.includes('deep'),
    left: words.includes('left'),
    objects,
    label,
    number,
  };
};

const planned = (folder: string, file: string) => {
  const shelf = Object.hasOwn(TABLE, folder) ? TABLE[folder] : undefined;
  return shelf && Object.hasOwn(shelf, file) ? shelf[file] : undefined;
};

/** What stands on a picture of the store. Every name has an answer, and always the same one. */
export const look = (path: string): Spec => {
  const clean = path.replace(/^\/+/, '');
  const name = clean.replace(/\.\w+$/, '').trim();
  const parts = name.replace(SCREENS, '').split('/');
  const file = parts.at(-1)?.trim() ?? '';
  const folder = parts.slice(0, -1).join('/');
  const entry = planned(folder, file);
  if (entry) return parse(entry, `${folder}/${file}`);
  const spec = parse(SHELVES.find(([pattern]) => pattern.test(clean))?.[1] ?? UNPLANNED, name);
  return spec.kind === 'logo' ? { ...spec, label: file, number: seed(file.toLowerCase()) } : spec;
};

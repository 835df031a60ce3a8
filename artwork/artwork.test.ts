import { existsSync, readdirSync, statSync } from 'node:fs';
import path from 'node:path';

import sharp from 'sharp';

import { compose } from './compose';
import { draw, plotsOf } from './draw';
import { FILMS } from './films';
import { look, parse } from './names';
import { BUDGET, PACKAGED } from './packaged';
import { SHELVES, TABLE } from './table';

const screen = (name: string) => `static/mobileimages/screens/${name}`;

test('every planned picture can be drawn from the icons at hand', () => {
  const planned = [
    ...Object.values(TABLE).flatMap((shelf) => Object.values(shelf)),
    ...Object.values(PACKAGED).map((entry) => entry.replace(/^[\d.]+ /, '')),
    ...SHELVES.map(([, entry]) => entry),
  ];
  for (const entry of planned) {
    const drawing = compose(parse(entry, entry));
    const ids = [...drawing.matchAll(/ id="(\w+)"/g)].map(([, id]) => id);
    // Two gradients of one name would colour a face like a laptop.
    expect([entry, ids.length]).toEqual([entry, new Set(ids).size]);
    const icons = [...drawing.matchAll(/icon:([\w-]+)/g)].map(([, icon]) => `${icon}.webp`);
    expect([entry, icons.filter((file) => !existsSync(path.join(__dirname, 'icons', file)))]).toEqual([
      entry,
      [],
    ]);
  }
});

test('siblings of one screen differ', () => {
  for (const [folder, shelf] of Object.entries(TABLE)) {
    const entries = Object.entries(shelf).filter(([, entry]) => entry.startsWith('icon'));
    const repeated = entries.filter(
      ([, entry], i) => entries.findIndex(([, other]) => other === entry) !== i,
    );
    expect([folder, repeated.map(([name]) => name)]).toEqual([folder, []]);
  }
});

test('a name always gives the same picture, and another record another one', async () => {
  const [once, again] = [await draw('profile/7f3/Img'), await draw('/profile/7f3/Img?param=17')];
  expect(once?.type).toBe('image/webp');
  expect(again?.body.equals(once?.body ?? Buffer.alloc(0))).toBe(true);
  expect(compose(look('profile/7f4/Img'))).not.toBe(compose(look('profile/7f3/Img')));
});

test('a name that nobody planned gets a picture, of its own kind where its folder has one', async () => {
  const { width } = await sharp((await draw(screen('anything/new-gold-scheme.png')))?.body).metadata();
  expect(width).toBeGreaterThan(100);
  expect(look('static/insurerimages/north-star').kind).toBe('logo');
});

test.each([
  '../../../etc/passwd',
  'static/../../secret.png',
  'a\\..\\b.png',
  'a\u0000.png',
  '',
  'x'.repeat(5000),
  'lead/insurance/motor/1/PolicyCopy',
  'templates/contact_import_template.xlsx',
])('%j is no picture', async (name) => {
  expect(await draw(name)).toBeUndefined();
});

test.each([
  '__proto__/constructor',
  'constructor/toString.png',
  '<svg onload=1>.png',
  '%2e%2e/x',
  '""/&.jpg',
  '.',
  '🙂.png',
])('the odd name %j does no harm', async (name) => {
  const before = readdirSync(__dirname);
  const drawn = await draw(screen(name));
  if (drawn) expect((await sharp(drawn.body).metadata()).format).toBe('webp');
  expect(readdirSync(__dirname)).toEqual(before);
});

/** An expression is a text under `x` beside a property's value; players run it as code. */
const expressions = (part: unknown): unknown[] =>
  typeof part === 'object' && part !== null
    ? Object.entries(part).flatMap(([key, value]) =>
        key === 'x' && typeof value === 'string' ? [value] : expressions(value),
      )
    : [];
test('no animation carries code', async () => {
  expect(expressions({ ks: { r: { a: 0, k: 0, x: 'var $bm_rt' } } })).toHaveLength(1);
  for (const film of Object.values(FILMS)) expect(expressions(film())).toEqual([]);
  const bell = await draw(screen('dashboard/common/Notification.json'));
  expect(JSON.parse(String(bell?.body))).toMatchObject({ nm: 'bell', fr: 30 });
});

test('an estate is drawn at the size in which its plots are measured', async () => {
  const name = 'realestate/layout/12';
  const { width, height } = await sharp((await draw(name))?.body).metadata();
  const plots = plotsOf(name);
  expect(plots.length).toBeGreaterThan(40);
  for (const { x, y } of plots.flatMap(({ points }) => points)) {
    expect(x > 0 && x < width && y > 0 && y < height).toBe(true);
  }
});

test('what the app packages stays light', () => {
  const folder = path.join(__dirname, '../src/theme/assets');
  const files = readdirSync(folder, { recursive: true }).map((file) =>
    statSync(path.join(folder, String(file))),
  );
  const bytes = files.filter((file) => file.isFile()).reduce((sum, { size }) => sum + size, 0);
  expect(bytes).toBeGreaterThan(100_000);
  expect(bytes).toBeLessThan(BUDGET);
});

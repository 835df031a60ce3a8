/** `npm run art` draws every picture, drawing and animation that the app packages. */
import { mkdir, writeFile } from 'node:fs/promises';
import path from 'node:path';

import { adaptiveIcon, appIcon, coloured, favicon } from './brand';
import { component } from './component';
import { compose } from './compose';
import { DRAWINGS } from './drawings';
import { FILMS } from './films';
import { parse } from './names';
import { BUDGET, PACKAGED } from './packaged';
import { asPng } from './render';
import { page, place, resetIds } from './svg';

const root = path.join(__dirname, '..');
const assets = path.join(root, 'src/theme/assets');
const save = async (file: string, body: Buffer | string) => {
  await mkdir(path.dirname(file), { recursive: true });
  await writeFile(file, body);
  return body.length;
};

/** The launcher's and the browser's icons and the native start screen, by the size of their files in pixels. */
const ICONS: Record<string, readonly [pixels: number, draw: () => string]> = {
  icon: [1024, appIcon],
  'adaptive-icon': [1024, adaptiveIcon],
  splash: [512, () => place(50, 50, 96, coloured())],
  favicon: [64, favicon],
};

const pictures = async () => {
  let bytes = 0;
  for (const [file, entry] of Object.entries(PACKAGED)) {
    const [, pixels = '2', spec = ''] = /^(?:([\d.]+) )?(.*)$/.exec(entry) ?? [];
    const picture = await asPng(compose(parse(spec, file)), Number(pixels));
    bytes += await save(path.join(assets, 'images', `${file}.png`), picture);
  }
  return bytes;
};

const main = async () => {
  for (const [name, [pixels, draw]] of Object.entries(ICONS)) {
    resetIds();
    await save(path.join(root, 'assets', `${name}.png`), await asPng(page(100, 100, draw()), pixels / 100));
  }
  for (const [name, draw] of Object.entries(DRAWINGS)) {
    resetIds();
    await save(path.join(assets, 'drawings', `${name}.tsx`), component(name, draw()));
  }
  for (const name of ['tick', 'cart', 'exclamation', 'coinfall'] as const)
    await save(path.join(assets, 'animations', `${name}.json`), JSON.stringify(FILMS[name]()));

  const bytes = await pictures();
  console.log(`${Object.keys(PACKAGED).length} pictures, ${Math.round(bytes / 1024)} kB`);
  if (bytes > BUDGET) throw new Error(`the packaged pictures weigh more than ${BUDGET} bytes`);
};
void main();

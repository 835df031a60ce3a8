/**
 * `npx tsx artwork/sheet.ts OUT [folders…] [blue]` draws a contact sheet for each folder of pictures, on the app's blue if
 * asked, to look at them together.
 */
import { mkdirSync } from 'node:fs';
import path from 'node:path';

import sharp from 'sharp';

import { compose, type Spec } from './compose';
import { parse } from './names';
import { PACKAGED } from './packaged';
import { paint } from './render';
import { box, page } from './svg';
import { SHELVES, TABLE } from './table';

const GAP = 14;
const LABEL = 18;
const WIDTH = 1500;
const TALLEST = 420;

type Cell = { name: string; picture: Buffer; width: number; height: number };
const cellOf = async (name: string, spec: Spec): Promise<Cell> => {
  const usual = Math.min(spec.width, spec.height) < 130 ? 1.25 : 1;
  const scale = Math.min(usual, TALLEST / spec.height);
  const { data, info } = await (
    await paint(compose(spec), scale)
  )
    .png()
    .toBuffer({ resolveWithObject: true });
  return { name, picture: data, width: info.width, height: info.height };
};

/** Sets pictures in rows with their names below. */
const sheet = async (file: string, cells: readonly Cell[], ground = '#F4F8FB') => {
  const placed: (Cell & { x: number; y: number })[] = [];
  let [x, y, row] = [GAP, GAP, 0];
  for (const cell of cells) {
    const room = Math.max(cell.width, 84);
    if (x + room + GAP > WIDTH && x > GAP) [x, y, row] = [GAP, y + row + LABEL + GAP, 0];
    placed.push({ ...cell, x, y });
    x += room + GAP;
    row = Math.max(row, cell.height);
  }
  const height = y + row + LABEL + GAP;
  const labels = placed.map(
    (cell) =>
      `<text x="${cell.x}" y="${cell.y + cell.height + 13}" font-family="Poppins" font-size="10.5" fill="#33475B">${cell.name.split('/').at(-1)}</text>`,
  );
  const back = await (
    await paint(page(WIDTH, height, box(0, 0, WIDTH, height, 0, ground) + labels.join('')), 1)
  )
    .png()
    .toBuffer();
  await sharp(back)
    .composite(
      placed.map(({ picture, x: left, y: top }) => ({
        input: picture,
        left: Math.round(left),
        top: Math.round(top),
      })),
    )
    .png()
    .toFile(file);
};

/** The packaged pictures and those of records, in folders like the rest. */
const OTHERS: Record<string, Record<string, string>> = {
  packaged: Object.fromEntries(
    Object.entries(PACKAGED).map(([name, entry]) => [name, entry.replace(/^\d /, '')]),
  ),
  records: Object.fromEntries(
    SHELVES.flatMap(([shelf, entry]) =>
      [1, 2, 3].map((number) => [`${/\w+(?=\\\/)/.exec(shelf.source)?.[0] ?? ''} ${entry} ${number}`, entry]),
    ),
  ),
};

const main = async ([out = 'dist-sheets', ...words]: string[]) => {
  mkdirSync(out, { recursive: true });
  const ground = words.includes('blue') ? '#31a6de' : undefined;
  const wanted = words.filter((word) => word !== 'blue');
  for (const [folder, names] of Object.entries({ ...TABLE, ...OTHERS })) {
    if (wanted.length && !wanted.some((word) => folder.includes(word))) continue;
    const cells = await Promise.all(
      Object.entries(names).map(([name, entry]) => cellOf(name, parse(entry, `${folder}/${name}`))),
    );
    await sheet(path.join(out, `${folder.replaceAll('/', '-')}.png`), cells, ground);
  }
};
if (require.main === module) void main(process.argv.slice(2));

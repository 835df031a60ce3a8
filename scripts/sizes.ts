import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

import { exportApp, exportForTests } from './build';

const budgets = { webEntry: 700 * 1024, androidBytecode: 14 * 1024 * 1024 };

const files = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => join(folder, name))
    .filter((path) => statSync(path).isFile());

/** The scripts that the page loads before anything else, and the phone's bytecode. */
export async function measureSizes() {
  const web = await exportForTests();
  const page = readFileSync(join(web, 'index.html'), 'utf8');
  const scripts = [...page.matchAll(/<script[^>]+src="([^"]+)"/g)].map(([, source]) =>
    join(web, source ?? ''),
  );
  const webEntry = scripts.reduce((sum, path) => sum + gzipSync(readFileSync(path)).length, 0);
  const bytecode = files(await exportApp('android')).filter((path) => path.endsWith('.hbc'));
  return { webEntry, androidBytecode: bytecode.reduce((sum, path) => sum + statSync(path).size, 0) };
}

export async function checkSizes() {
  const sizes = await measureSizes();
  const rows = Object.entries(budgets).map(([name, budget]) => {
    const size = sizes[name as keyof typeof budgets];
    return {
      text: `${name}: ${(size / 1024).toFixed(0)} kB of ${(budget / 1024).toFixed(0)} kB`,
      over: size > budget,
    };
  });
  console.log(rows.map(({ text }) => text).join('\n'));
  const over = rows.filter((row) => row.over);
  if (over.length) throw new Error(`over budget: ${over.map(({ text }) => text).join('; ')}`);
}
